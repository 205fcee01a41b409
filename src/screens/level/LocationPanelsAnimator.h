#pragma once

#include <functional>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"

// Slides the panels of the level's screen in from its sides, and out again.
class LocationPanelsAnimator : public Component {
public:
    Ref<SceneObject> rightBlock;
    Ref<SceneObject> leftBlock;
    Ref<SceneObject> pauseBlock;

    void AnimateShowPanels(std::function<void()> onFinish);
    void AnimateHidePanels();
    void HidePanels();  // at once

protected:
    void OnStart() override;

private:
    struct Position {
        Ref<SceneObject> block;
        Vec2 shown;
        Vec2 hideOffset;
    };
    void KeepPositions();
    void Keep(const Ref<SceneObject>& block, float side);
    Routine ShowAfterThisFrame();

    std::vector<Position> positions_;
    bool isShown_ = false;
};
