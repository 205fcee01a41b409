#pragma once

#include <functional>
#include <string>

#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"

class Canvas;
class ClipPlayer;

// Carries bought moves from a dialog over the middle of the screen to the counter of moves. One at a time: a new one
// takes the place of the one before.
class AddMovesAnimations : public Component {
public:
    Ref<Canvas> canvasAddMoves;
    Ref<ClipPlayer> animation;
    std::string animationClipAdd;
    std::string animationClipHit;
    Ref<SceneObject> centerTransform;
    Ref<SceneObject> targetTransform;
    Ref<SceneObject> images;  // what flies

    void ShowAnimations(Vec2 startPosition, std::function<void()> onAnimationComplete);

protected:
    void OnStart() override;

private:
    void MoveToCenter();
    void MoveToGoal();
    void Hit();
    void Finish();
    void Show(const std::string& clip, std::function<void()> completeAction);
    void ShowFirstFrame(const std::string& clip) const;

    Vec2 targetPosition_;
    Vec2 centerPosition_;
    std::function<void()> onAnimationComplete_;
};
