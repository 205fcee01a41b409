/*
 * Flies a picture of a piece to a goal while shrinking it, then switches the object off instead of
 * deleting it. Enabling the object prepares it for another flight.
 */
#include "effects/animation/AnimationMover.h"

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/LocConfig.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"

COMPONENT(AnimationMover, Component).Field("type", &AnimationMover::type);

Sprite* AnimationMover::Picture() const { return Object().GetInChildren<Sprite>(Search::All); }

void AnimationMover::OnEnable() {
    // The last flight left the object at 0.4 of its size.
    Place().SetLocalScale(1);
    if (Sprite* picture = Picture()) picture->SetLayer(SortingLayer::Effects);
}

void AnimationMover::SetColor(int color) {
    if (Sprite* picture = Picture()) picture->SetPicture(App::View().GetElementSprite(type, color));
}

void AnimationMover::MoveToSock(Vec3 goalPosition, std::function<void()> completeAction) {
    constexpr float kSizeOnArrival = 0.4f;
    float seconds = LocConfig::StepTime() * 2;
    // Scaling and moving take the same two steps of time, so the smallest size is reached at the
    // goal.
    Tween::Scale(Place(), kSizeOnArrival, seconds).SetEase(Ease::InQuad);
    Tween::Move(Place(), goalPosition, seconds)
        .SetEase(Ease::InQuad)
        .OnComplete([this, action = std::move(completeAction)] {
            // The action may be empty. It runs before Destroy, while the object is still active at
            // the goal.
            if (action) action();
            Destroy();
        });
}

void AnimationMover::Destroy() {
    Tween::Kill(Object());
    Object().SetActive(false);
}
