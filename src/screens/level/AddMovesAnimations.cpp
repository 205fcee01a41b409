/*
 * Flies a picture from a given point to the middle, plays a clip there, carries it along a curve
 * to the target, plays a second clip and calls back. Each step starts the next one when it ends:
 * MoveToCenter, MoveToGoal, Hit, Finish. The two places and the callback stay in fields for one
 * flight.
 */
#include "screens/level/AddMovesAnimations.h"

#include <utility>

#include "board/config/LocConfig.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/animation/MoveByBezier.h"
#include "views/UIManager.h"

COMPONENT(AddMovesAnimations, Component)
    .Needs("canvasAddMoves", &AddMovesAnimations::canvasAddMoves)
    .Needs("animation", &AddMovesAnimations::animation)
    .Needs("animationClipAdd", &AddMovesAnimations::animationClipAdd)
    .Needs("animationClipHit", &AddMovesAnimations::animationClipHit)
    .Needs("centerTransform", &AddMovesAnimations::centerTransform)
    .Needs("targetTransform", &AddMovesAnimations::targetTransform)
    .Needs("images", &AddMovesAnimations::images);

namespace {

constexpr float kScaleInTheMiddle = 1.25f;
constexpr float kScaleAtGoal = 0.6f;
constexpr float kFlightStep = 40;
constexpr int kAboveCanvas = 100;

}  // namespace

void AddMovesAnimations::OnStart() { canvasAddMoves->SetLayer(SortingLayer::UI); }

void AddMovesAnimations::ShowAnimations(Vec2 startPosition, std::function<void()> onAnimationComplete) {
    onAnimationComplete_ = std::move(onAnimationComplete);
    centerPosition_ = Vec2(centerTransform->transform.Position());
    targetPosition_ = Vec2(targetTransform->transform.Position());
    if (const BaseDialog* dialog = UIManager::DialogManager().TopDialog())
        canvasAddMoves->SetOrder(dialog->Canvas()->Order() + 1);
    // Tweens of a flight before this one have to stop, or they would pull the same transform
    // another way.
    Tween::Kill(Object());
    Object().SetActive(true);
    images->SetActive(true);
    Place().SetPosition(Vec3(startPosition));
    MoveToCenter();
}

void AddMovesAnimations::MoveToCenter() {
    Tween::Move(Place(), Vec3(centerPosition_), LocConfig::StepTime());
    // Both tweens take one StepTime, so the end of the scaling also means that the middle is
    // reached.
    Tween::Scale(Place(), kScaleInTheMiddle, LocConfig::StepTime()).OnComplete([this] {
        Show(animationClipAdd, [this] { MoveToGoal(); });
    });
}

void AddMovesAnimations::MoveToGoal() {
    // Both control points are this corner, so the path leaves the middle sideways and reaches the
    // target vertically: from (0, 0) to (300, 400) it bends at (300, 0).
    Vec2 bend(targetPosition_.x, centerPosition_.y);
    Bezier curve{Vec3(centerPosition_), Vec3(targetPosition_), Vec3(bend), Vec3(bend)};
    MoveByBezier(
        Place(), curve, LocConfig::BaseSpeed() * 4, kFlightStep, false,
        [this](float progress) { images->transform.SetLocalAngles({0, 0, -360 * progress}); }, [this] { Hit(); });
    Tween::Scale(Place(), kScaleAtGoal, LocConfig::StepTime() * 1.75f);
}

void AddMovesAnimations::Hit() {
    images->SetActive(false);
    Show(animationClipHit, [this] { Finish(); });
}

void AddMovesAnimations::Finish() {
    Object().SetActive(false);
    // Taken out of the field before the call, so it runs once, and a new flight started from
    // within it keeps its own callback.
    if (auto complete = std::exchange(onAnimationComplete_, {})) complete();
}

void AddMovesAnimations::Show(const std::string& clip, std::function<void()> completeAction) {
    // Done for each clip, because ShowAnimations may have moved the canvas above a dialog: with
    // the canvas at 12 the sprites get 112.
    for (Sprite* sprite : animation->Object().GetAllInChildren<Sprite>(Search::All))
        sprite->SetOrder(canvasAddMoves->Order() + kAboveCanvas);
    Start(AnimationUtils::PlayByFrames(animation, clip, [this, clip, completeAction = std::move(completeAction)] {
        // Back to the first frame before the next step, so the end of the clip doesn't stay on the
        // objects.
        ShowFirstFrame(clip);
        completeAction();
    }));
}

void AddMovesAnimations::ShowFirstFrame(const std::string& clip) const {
    AnimationUtils::SampleClipOnTime(*animation, clip, 0);
}
