/*
 * Moves clips on by hand: a step adds the shared frame time to the clip's own time, sets it and
 * samples the pose. The play routines share SteppedClip and differ in when they wait, whether they
 * send events and what follows the end. The frame time comes from AnimationDeltaTimeSetter, which
 * DeltaTime creates if need be; until that has reported, a step is 0 long.
 */
#include "foundation/animation/AnimationUtils.h"

#include <utility>
#include <vector>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/animation/AnimationDeltaTimeSetter.h"

namespace {

float clipDeltaTime = 0;

// The constant is there for its initialiser, which registers the reset before the game runs.
const bool kForgetsDeltaTime = FrameLoop::OnReset([] { clipDeltaTime = 0; });

template <class SetTime>
void SamplePose(ClipPlayer& animation, const std::string& name, const SetTime& setTime) {
    ClipState* state = animation.State(name);
    if (!state) {
        Log::Warning("'{}' has no clip \"{}\".", animation.Object().Name(), name);
        return;
    }
    // Enabled and at full weight for this one sample only; afterwards the state is off again and
    // the pose is left standing.
    state->enabled = true;
    state->weight = 1;
    setTime(*state);
    animation.Sample();
    state->enabled = false;
}

// One play of a clip by hand.
class SteppedClip {
public:
    SteppedClip(Ref<ClipPlayer> player, std::string name, float fromTime)
        : player_(std::move(player)), name_(std::move(name)) {
        // A copy of the clip's events. Without the clip it stays empty, and SendRest has nothing
        // to do.
        if (const ClipState* state = player_->State(name_)) events_ = state->Source()->events;
        Begin(fromTime);
    }

    void Begin(float fromTime) {
        time_ = fromTime;
        sent_ = 0;
        ClipState* state = player_->State(name_);
        // Set before and after Play, so that the clip stands at this time even if Play chooses its
        // own.
        if (state) state->SetTime(time_);
        player_->Play(name_);
        if (state) state->SetTime(time_);  // from now on by hand
    }

    // False when that was the last one.
    bool Step(bool sendsEvent) {
        ClipState* state = player_->State(name_);
        // Without the clip the play counts as over; the routines still wait their frames before
        // they go on.
        if (!state) return false;
        time_ += AnimationUtils::DeltaTime();
        state->SetTime(time_);
        state->enabled = true;  // another clip of the same player may have begun meanwhile
        player_->Sample();
        bool atEnd = time_ >= state->Length();
        bool loops = state->wrap == ClipWrap::Loop;
        if (atEnd && !loops) state->enabled = false;
        // One event a step, in the order of the list: with events at 0.10 and 0.11 and a step from
        // 0.08 to 0.13, the first goes out now and the second a step later. A loop doesn't set
        // sent_ back, only Begin does.
        if (sendsEvent && sent_ < events_.size() && time_ >= events_[sent_].time) SendNext();
        // The surplus is dropped: in a looping clip of length 1, 0.98 + 0.03 = 1.01 goes on from
        // 0, not from 0.01. This must follow the check for events, or one close to the end would
        // be missed.
        if (atEnd && loops) time_ = 0;
        return !atEnd || loops;
    }

    // An event may destroy the player, so it is looked for anew before each one.
    void SendRest() {
        while (player_ && sent_ < events_.size()) SendNext();
    }

    bool PlayerThere() const { return static_cast<bool>(player_); }

private:
    void SendNext() {
        const ClipEvent& event = events_[sent_++];
        player_->Object().Send(event.method, event.argument);
    }

    Ref<ClipPlayer> player_;
    std::string name_;
    float time_ = 0;
    std::vector<ClipEvent> events_;
    size_t sent_ = 0;
};

}  // namespace

float AnimationUtils::DeltaTime() {
    AnimationDeltaTimeSetter::Create();
    return clipDeltaTime;
}

void AnimationUtils::SetDeltaTime(float newDeltaTime) { clipDeltaTime = newDeltaTime; }

void AnimationUtils::SampleClipOnTime(ClipPlayer& animation, const std::string& name, float time) {
    SamplePose(animation, name, [time](ClipState& state) { state.SetTime(time); });
}

void AnimationUtils::SampleClipOnNormalizedTime(ClipPlayer& animation, const std::string& name, float normalizedTime) {
    SamplePose(animation, name, [normalizedTime](ClipState& state) { state.SetNormalizedTime(normalizedTime); });
}

Routine AnimationUtils::PlayByFrames(Ref<ClipPlayer> animation, std::string clipName, float fromTime,
                                     std::function<void()> onComplete, bool endOfFrame) {
    SteppedClip clip(std::move(animation), std::move(clipName), fromTime);
    for (bool playing = true; playing;) {
        playing = clip.Step(true);
        co_yield endOfFrame ? Wait(EndOfFrame{}) : Wait(NextFrame{});
        // The player may have gone during the wait; then neither the remaining events nor
        // onComplete follow.
        if (!clip.PlayerThere()) co_return;
    }
    co_yield NextFrame{};
    // Events are left over when several lay close together near the end, or when their time lies
    // beyond it.
    clip.SendRest();
    if (onComplete) onComplete();
}

Routine AnimationUtils::PlayByFrames(Ref<ClipPlayer> animation, std::string clipName, std::function<void()> onComplete,
                                     bool endOfFrame) {
    return PlayByFrames(std::move(animation), std::move(clipName), 0, std::move(onComplete), endOfFrame);
}

Routine AnimationUtils::RepeatByFrames(Ref<ClipPlayer> animation, std::string clipName, float fromTime) {
    SteppedClip clip(std::move(animation), std::move(clipName), fromTime);
    while (true) {
        for (bool playing = true; playing;) {
            playing = clip.Step(true);
            co_yield EndOfFrame{};
            if (!clip.PlayerThere()) co_return;
        }
        co_yield NextFrame{};
        clip.SendRest();
        // The events just sent may have destroyed the player, which Begin needs.
        if (!clip.PlayerThere()) co_return;
        // fromTime holds for the first round only; the later ones start at 0 and send all events
        // again.
        clip.Begin(0);
    }
}

Routine AnimationUtils::PlayByFramesPausableForDialogs(Ref<ClipPlayer> animation, std::function<bool()> isDialogShown,
                                                       std::string clipName, float fromTime,
                                                       std::function<void()> onComplete) {
    SteppedClip clip(std::move(animation), std::move(clipName), fromTime);
    for (bool playing = true; playing;) {
        while (isDialogShown && isDialogShown()) co_yield NextFrame{};
        // Looked for after the waits and before the step, as the player may go while a dialog is
        // up. Time grows only in Step, so the clip goes on exactly where it stood.
        if (!clip.PlayerThere()) co_return;
        playing = clip.Step(false);
        co_yield EndOfFrame{};
    }
    co_yield NextFrame{};
    if (onComplete) onComplete();
}
