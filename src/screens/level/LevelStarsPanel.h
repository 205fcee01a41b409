#pragma once

#include <vector>

#include "engine/scene/Component.h"

// The stars that a level was won with: a row of filled ones, each on its empty place. It shows when it knows how many.
class LevelStarsPanel : public Component {
public:
    std::vector<Ref<SceneObject>> activeStars;
    std::vector<Ref<SceneObject>> unactiveStars;

    void Init(int count);
    bool IsActive() const { return isActive_; }
    void SetIsActive(bool active);  // all stars at once

protected:
    void OnWake() override;

private:
    void ShowStars() const;

    bool isActive_ = true;
    int count_ = -1;  // not known yet
};
