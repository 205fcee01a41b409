#pragma once

#include <functional>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Routine.h"
#include "foundation/types/ElementType.h"
#include "views/BaseDialog.h"

// Before a level's first move the squirrel throws the bombs that the streak has brought. From where they lie then, they
// fly on to the board.
class WinStreakAddBoostersDialog : public BaseDialog {
public:
    using OnEnd = std::function<void(std::vector<Vec2>)>;

    float waitTime = 0.6f;  // seconds
    float restTime = 0.3f;  // after the last throw
    Ref<SceneObject> boosters;

    void Initialize(std::vector<ElementType> types, OnEnd onEnd);

protected:
    void OnHideBegin() override;

private:
    Routine Throw(std::vector<ElementType> types);

    std::vector<Vec2> places_;
    OnEnd onEnd_;
};
