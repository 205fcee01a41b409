/*
 * Steers the armature of its object: sets its speed from the board's step time, starts and stops
 * its animation, and keeps the callers' actions in a list until the armature reports an end.
 * OnComplete then calls them and may switch the object off. SetRandomStart and SetHideOnComplete
 * have to come after the object is switched on, since OnEnable resets both.
 */
#include "effects/animation/DragonBonesAnimation.h"

#include <utility>

#include "board/config/LocConfig.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"

COMPONENT(DragonBonesAnimation, Component)
    .Field("animation", &DragonBonesAnimation::animationName)
    .Field("hideOnComplete", &DragonBonesAnimation::hidesOnComplete);
COMPONENT(ConfiguredDragonBonesAnimation, DragonBonesAnimation);

void DragonBonesAnimation::OnEnable() {
    hideOnComplete_ = hidesOnComplete;
    randomStart_ = false;
    // Actions of a run that was cut short are dropped uncalled.
    oneShotCompleteActions_.clear();
}

Armature& DragonBonesAnimation::Figure() {
    if (!armature_) {
        Armature* found = Get<Armature>();
        armature_ = found ? *found : Object().Add<Armature>();
        // Added once, together with the armature; a second listener would end each run twice.
        armature_->Completed.Add(this, [this](const std::string&) { OnComplete(); });
    }
    return *armature_;
}

void DragonBonesAnimation::Prepare(std::optional<Vec2> position) {
    if (position) Place().SetLocalPosition(*position);
    // A shorter step plays faster: at half the normal step time the speed is 2.
    Figure().speed = LocConfig::kNormalStepTime / LocConfig::StepTime();
}

void DragonBonesAnimation::ShowAnimation(std::optional<Vec2> position, bool loop, std::function<void()> action) {
    Prepare(position);
    Figure().Play(animationName, loop ? 0 : 1, randomStart_ ? Random::Range(0.f, 1.f) : 0);
    if (action) oneShotCompleteActions_.push_back(std::move(action));
}

void DragonBonesAnimation::ShowAnimation(Point point, bool loop, std::function<void()> action) {
    ShowAnimation(point.ToVector().XY(), loop, std::move(action));
}

void DragonBonesAnimation::ShowAnimation(bool loop, std::function<void()> action) {
    ShowAnimation(std::nullopt, loop, std::move(action));
}

void DragonBonesAnimation::PlayOnce(int frameNumber, std::function<void()> action) {
    Prepare({});
    Figure().PlayFromFrame(animationName, frameNumber, 1);
    if (action) oneShotCompleteActions_.push_back(std::move(action));
}

void DragonBonesAnimation::GoToAndStop(int frameNumber) {
    Prepare({});
    Figure().GoToAndStop(animationName, frameNumber);
}

void DragonBonesAnimation::PauseAnimation() { Figure().Stop(); }

void DragonBonesAnimation::ResumeAnimation() { Figure().Resume(); }

void DragonBonesAnimation::StopAnimation() {
    Figure().Stop();
    Object().SetActive(false);
}

// Doesn't create the armature, and answers -1 until another method has.
int DragonBonesAnimation::SortingOrder() const { return armature_ ? armature_->Order() : -1; }

void DragonBonesAnimation::SetSortingOrder(int order) { Figure().SetOrder(order); }

// What the actions ask for waits for the next end.
void DragonBonesAnimation::OnComplete() {
    for (const auto& action : std::exchange(oneShotCompleteActions_, {})) action();
    // Read after the actions, so one that calls SetHideOnComplete(false) still keeps the object
    // on.
    if (hideOnComplete_) Object().SetActive(false);
}
