#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"

class DragonBonesAnimation;

// Joy about more moves: a figure flies up and comes down again.
class PrefailFigureAnimations : public Component {
public:
    Ref<DragonBonesAnimation> characterAnimation;  // off until then
    Ref<SceneObject> sadFigure;                    // in whose place it comes
    Ref<DragonBonesAnimation> traceAnimation;      // on the way down; may be missing
    Ref<SceneObject> characterTopPosition;
    Ref<SceneObject> characterBottomPosition;
    float upDuration = 0.5f;  // seconds
    float downDuration = 1;
    float traceDelay = 0.2f;  // after it has turned

    float ShowDuration() const { return upDuration + downDuration; }
    void ShowBuyMovesAnimation(std::function<void()> finishAction = {});

private:
    Routine BuyMoves(std::function<void()> finishAction) const;
};
