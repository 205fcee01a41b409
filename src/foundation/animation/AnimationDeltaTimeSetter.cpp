/*
 * Passes the clock's real frame time on to AnimationUtils, except from the beginning of a pause to
 * the end of the frame in which it is over. Create makes the object, OnWake registers it in
 * instance_, and another one that wakes later destroys itself.
 */
#include "foundation/animation/AnimationDeltaTimeSetter.h"

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Scene.h"
#include "foundation/animation/AnimationUtils.h"

void AnimationDeltaTimeSetter::Create() {
    // Waking it registers it.
    if (!instance_) SceneObject::Create("AnimationDeltaTimeSetter").Add<AnimationDeltaTimeSetter>();
}

void AnimationDeltaTimeSetter::OnWake() {
    if (instance_)
        Destroy();
    else
        instance_ = this;
}

void AnimationDeltaTimeSetter::OnStart() { Object().SetSurvives(true); }

void AnimationDeltaTimeSetter::OnFrame() {
    if (isActive_) AnimationUtils::SetDeltaTime(Clock::RealDelta());
}

void AnimationDeltaTimeSetter::OnPause(bool paused) {
    if (paused)
        isActive_ = false;
    else
        Start(GoOnAfterThisFrame());
}

// The first frame after the pause keeps the step from before it.
Routine AnimationDeltaTimeSetter::GoOnAfterThisFrame() {
    // OnFrame stays silent until then, so a delta that spans the pause can't make the clips jump.
    co_yield EndOfFrame{};
    isActive_ = true;
}

COMPONENT(AnimationDeltaTimeSetter, Component);
