/*
 * Plays a state machine on an object: it moves the current clip on, sends its events, follows the
 * ways whose conditions hold and blends from one pose to the next. StepAll steps the enabled
 * animators, and one step can pass through several states, each using up part of the frame's time.
 * Flags and triggers are merely stored when set and are judged in the next step. Handlers called
 * on the way may change the state, so entry_ counts entries and resets to make that noticeable.
 */
#include "engine/animation/Animator.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/animation/StepList.h"
#include "engine/animation/TimedEvents.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"

namespace {

StepList<Animator> animators;

// More switches in one step than this are states that chase each other in a circle.
constexpr int kMostSwitches = 16;

}  // namespace

const bool Animator::kSteps = FrameLoop::Use(FramePhase::Animators, &Animator::StepAll);

// What was entered in this frame is first seen as it begins.
void Animator::StepAll() {
    animators.Step([](Animator& animator) {
        bool fresh = animator.state_ < 0 || animator.enteredFrame_ == Clock::FrameCount();
        animator.Step(fresh ? 0 : animator.realTime ? Clock::RealDelta() : Clock::Delta());
    });
}

void Animator::OnEnable() { animators.Add(*this); }

void Animator::OnDisable() {
    animators.Remove(*this);
    // An animator that is disabled on an active object keeps its state and goes on from there.
    // Only when the object is off does it start over.
    if (Object().Active()) return;
    state_ = -1;
    ++entry_;
}

void Animator::SetMachine(std::shared_ptr<const AnimationStates> machine) {
    machine_ = std::move(machine);
    // The next Step enters the new machine's first state. Flags and triggers that were set before
    // stay set.
    state_ = -1;
    ++entry_;
}

void Animator::SetTrigger(const std::string& name) {
    SetFlag(name, true);
    // Has to come after SetFlag, which stores the value without the latch.
    values_[name].latched = true;
}

void Animator::SetFlag(const std::string& name, bool set) {
    // The name is stored right below, so the warning comes once for each name.
    if (machine_ && !machine_->Asks(name) && !values_.contains(name))
        Log::Warning("{} of '{}' never asks for \"{}\".", machine_->name, Object().Name(), name);
    // This also drops a latch: setting the flag to false takes back a trigger that is still
    // waiting.
    values_[name] = {set, false};
}

bool Animator::Flag(const std::string& name) const {
    auto found = values_.find(name);
    return found != values_.end() && found->second.set;
}

void Animator::CrossFade(const std::string& state, float seconds, float from) {
    int next = machine_ ? machine_->Find(state) : -1;
    if (next < 0) {
        Log::Warning("The animator of '{}' has no state \"{}\".", Object().Name(), state);
        return;
    }
    Enter(next, seconds, from);
}

const std::string& Animator::State() const {
    static const std::string kNone;
    return state_ < 0 ? kNone : Current().name;
}

float Animator::Length() const {
    if (state_ < 0) return 0;
    // A clip of 3 seconds at speed 1.5 lasts 2. At speed 0 the bare clip length is given instead
    // of a division by zero.
    return Current().speed > 0 ? Current().Length() / Current().speed : Current().Length();
}

void Animator::Step(float seconds) {
    // Keeps the machine alive for the whole step, as a handler may put another in its place while
    // exit.way still points into this one.
    auto machine = machine_;
    if (!machine) return;
    if (state_ < 0) Enter(0, 0, 0);
    float rest = seconds * speed;
    for (int switches = 0; switches < kMostSwitches; ++switches) {
        // The mark is cleared before the call, so a state that the handler itself enters keeps its
        // own mark and is told later.
        if (std::exchange(untold_, false)) Entered(State());
        if (machine_ != machine || state_ < 0) return;
        float pace = Current().speed;
        Exit exit = NextExit(time_ + rest * pace);
        // At time 0.8 with 0.4 seconds left and pace 1.5, exits up to 1.4 count. One at 1.1 uses
        // 0.2 seconds and leaves 0.2 to the next state. At pace 0 the clip stands still, but the
        // fade goes on.
        float used = pace > 0 ? static_cast<float>(exit.at - time_) / pace : rest;
        faded_ += used;
        rest -= used;
        if (!PassTo(exit.at)) {
            // A state entered by an event handler begins without the rest of this frame's time.
            rest = 0;
            continue;
        }
        if (!exit.way) return Show();
        // A way by flags alone is taken now, so the next state starts without extra time. A timed
        // exit passes on what is left.
        if (!exit.way->after) rest = 0;
        UseTriggers(*exit.way);
        Enter(exit.way->to, exit.way->fade, 0);
    }
    if (!std::exchange(circleTold_, true))
        Log::Warning("The states of {} chase each other at {}.", machine->name, State());
    Show();
}

// Sends the clip's events on the way. False when one of them has led elsewhere.
bool Animator::PassTo(double time) {
    time_ = time;
    double from = std::exchange(passed_, time);
    ClipPtr clip = Current().clip;
    if (!clip) return true;
    return SendTimedEvents(clip->events, clip->length, !Current().loops, from, time,
                           [&, entry = entry_](const auto& event) {
                               Object().Send(event.method, event.argument);
                               // CrossFade, SetMachine and switching the object off all change
                               // entry_, which tells that the old clip's events no longer matter.
                               return entry_ == entry;
                           });
}

Animator::Exit Animator::NextExit(double until) const {
    Exit next{nullptr, until};
    auto judge = [&](const AnimationStates::Way& way) {
        if (!Holds(way)) return;
        double at = ExitTime(way);
        // The earliest exit wins. At equal times the one judged first stays, which puts the ways
        // from any state before the state's own.
        if (at <= until && (!next.way || at < next.at)) next = {&way, at};
    };
    for (const AnimationStates::Way& way : machine_->fromAny) {
        // Flags alone don't lead from a state to itself: that would never end.
        bool triggered = std::ranges::any_of(way.when, [&](const auto& condition) {
            auto value = values_.find(condition.name);
            return condition.set && value != values_.end() && value->second.latched;
        });
        if (way.to != state_ || triggered) judge(way);
    }
    for (const AnimationStates::Way& way : Current().ways) judge(way);
    return next;
}

double Animator::ExitTime(const AnimationStates::Way& way) const {
    if (!way.after) return time_;
    double length = Current().Length();
    // A state whose clip is missing ends, too, but not in the frame in which it began.
    if (length <= 0) return enteredFrame_ == Clock::FrameCount() ? std::numeric_limits<double>::infinity() : time_;
    double at = *way.after * length;
    // In a 2 second loop with `after` 0.5 the exits lie at 1, 3, 5. At time 3.4, ceil(2.4 / 2) = 2
    // turns are added to 1, which gives 5. A share above 1 is counted once, from the state's
    // beginning.
    if (Current().loops && *way.after <= 1) at += std::max(0.0, std::ceil((time_ - at) / length)) * length;
    // If the point has passed before the conditions came to hold, the exit is now.
    return std::max(time_, at);
}

bool Animator::Holds(const AnimationStates::Way& way) const {
    return std::ranges::all_of(way.when, [&](const auto& condition) { return Flag(condition.name) == condition.set; });
}

void Animator::UseTriggers(const AnimationStates::Way& way) {
    for (const AnimationStates::Condition& condition : way.when) {
        Value& value = values_[condition.name];
        // Plain flags stay as they are. A trigger waits until a way that names it is taken.
        if (value.latched) value = {};
    }
}

void Animator::Enter(int state, float fade, float from) {
    state_ = state;
    ++entry_;
    const Clip* clip = Current().clip.get();
    ClipPose next(Current().clip);
    // A clip that failed to bind is remembered, and Bind is told so the next time.
    if (!next.Bind(Object(), faulty_.contains(clip))) faulty_.insert(clip);
    // The old pose must be handed over before it is replaced, since the fade starts from it.
    next.TakeOver(pose_);
    pose_ = std::move(next);
    // `from` is a share of the clip: 0.25 of 2 seconds starts at 0.5. Without a loop it can't go
    // beyond the end.
    time_ = (Current().loops ? from : std::min(from, 1.f)) * Current().Length();
    // A start below zero leaves an event at time 0 still ahead.
    passed_ = from > 0 ? time_ : -1;
    fade_ = fade;
    faded_ = 0;
    enteredFrame_ = Clock::FrameCount();
    untold_ = true;
    settled_ = false;
}

void Animator::Show() {
    if (settled_) return;
    float length = Current().Length();
    // In a loop time_ keeps growing, as exits and events count turns by it, and only the shown
    // time is wrapped: 5 seconds into a 2 second clip shows 1.
    double shown = Current().loops && time_ > length && length > 0 ? std::fmod(time_, length) : time_;
    float share = faded_ < fade_ ? faded_ / fade_ : 1;
    pose_.ShowFrom(static_cast<float>(shown), share);
    // Once the fade is over and a clip without loop has reached its end, the pose isn't written
    // again until Enter clears this.
    settled_ = share >= 1 && !Current().loops && time_ >= length;
}

COMPONENT(Animator, Component)
    .Field("machine", &Animator::SetMachine)
    .Field("speed", &Animator::speed)
    .Field("realTime", &Animator::realTime)
    .Method("SetTrigger", &Animator::SetTrigger);
