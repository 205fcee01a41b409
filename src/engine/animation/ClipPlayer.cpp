/*
 * Steps the clips of the players that are switched on and shows them through their poses. Play
 * stops what ran, shows the first picture at once and leaves the rest to Step, which from the next
 * frame on moves the time, shows the pose, then sends the events and finally reports the end. The
 * running clip is a pointer into the list of states, so it has to be dropped before that list is
 * cleared. A count that rises with each stop tells Step whether an event's receiver has changed
 * the play.
 */
#include "engine/animation/ClipPlayer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/StepList.h"
#include "engine/animation/TimedEvents.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"

namespace {

StepList<ClipPlayer> clipPlayers;

// The constant is there for its initialization, which hooks the step into the frame loop.
const bool kClipSteps = FrameLoop::Use(FramePhase::Clips, [] {
    clipPlayers.Step([](ClipPlayer& player) { player.Step(player.realTime ? Clock::RealDelta() : Clock::Delta()); });
});

}  // namespace

void ClipState::SetTime(float seconds) {
    time_ = seconds;
    steppedByScene_ = false;
    timeGiven_ = true;
}

void ClipState::Show(SceneObject& root) {
    // Binds again only before the first show or when a bound target is gone. An incomplete binding
    // is logged once, then kept quiet until a complete one resets the flag.
    if (!pose_.Bound()) faultsTold_ = !pose_.Bind(root, faultsTold_);
    // Exactly at its length a loop still shows its end, not its start: with length 2, 2 stays 2
    // and 2.5 becomes 0.5.
    bool wraps = wrap == ClipWrap::Loop && Length() > 0 && time_ > Length();
    pose_.Show(wraps ? std::fmod(time_, Length()) : time_, weight);
    timeGiven_ = false;
}

void ClipPlayer::OnEnable() {
    clipPlayers.Add(*this);
    // A play that was held while only the component was off goes on instead of starting over.
    if (automatic && current_ && !plays_) Play();
}

void ClipPlayer::OnDisable() {
    clipPlayers.Remove(*this);
    if (!Object().Active()) Stop();
}

void ClipPlayer::Add(ClipPtr clip) {
    if (!clip || State(clip->name)) return;
    // Adding at the end of a deque leaves the other states where they are, so state_ stays valid.
    states_.push_back(ClipState(std::move(clip)));
    if (!current_) current_ = states_.back().Source();
}

void ClipPlayer::SetClips(std::vector<ClipPtr> clips) {
    Stop();
    states_.clear();
    for (ClipPtr& clip : clips) Add(std::move(clip));
}

void ClipPlayer::SetCurrent(ClipPtr clip) {
    current_ = std::move(clip);
    Add(current_);
}

ClipState* ClipPlayer::State(std::string_view name) {
    auto found = std::ranges::find(states_, name, &ClipState::Name);
    return found == states_.end() ? nullptr : &*found;
}

void ClipPlayer::Play() { Play(current_ ? current_->name : std::string()); }

void ClipPlayer::Play(const std::string& name) {
    Stop();
    playing_ = name;
    state_ = State(name);
    plays_ = true;
    first_ = true;
    begun_ = Clock::FrameCount();
    if (!state_) {
        Log::Warning("'{}' has no clip \"{}\".", Object().Name(), name);
        return;
    }
    // A time set by hand counts for one play. It outlives the Stop above, which resets only times
    // that weren't given.
    if (!std::exchange(state_->timeGiven_, false)) state_->time_ = 0;
    state_->enabled = true;
    state_->steppedByScene_ = true;
    // Show would bind only if something had died. This also looks again for targets that were
    // missing, and makes the texts be written anew.
    state_->faultsTold_ = !state_->pose_.Bind(Object(), state_->faultsTold_);
    state_->Show(Object());
}

void ClipPlayer::Stop() {
    ++play_;
    plays_ = false;
    state_ = nullptr;
    for (ClipState& state : states_) {
        state.enabled = false;
        state.steppedByScene_ = false;
        if (!state.timeGiven_) state.time_ = 0;
    }
}

void ClipPlayer::Stop(std::string_view name) {
    ClipState* state = State(name);
    if (!state) return;
    if (state == state_) {
        // Only stopping the running clip ends the play; stopping another leaves it and its events
        // alone.
        ++play_;
        plays_ = false;
        state_ = nullptr;
    }
    state->enabled = false;
    state->time_ = 0;
}

void ClipPlayer::Rewind(std::string_view name) {
    ClipState* state = State(name);
    if (!state) return;
    state->time_ = 0;
    state->timeGiven_ = false;
}

bool ClipPlayer::IsPlaying() const {
    return std::ranges::any_of(states_, [this](const ClipState& state) { return IsPlaying(state.Name()); });
}

bool ClipPlayer::IsPlaying(std::string_view name) const {
    auto found = std::ranges::find(states_, name, &ClipState::Name);
    // A clip stepped by hand that doesn't loop counts as playing until its time reaches the
    // length.
    return found != states_.end() && found->enabled &&
           (found->steppedByScene_ || found->wrap == ClipWrap::Loop || found->time_ < found->Length());
}

// Later clips are laid over earlier ones: if the first sets a number to 10 and the next wants 20
// at weight 0.25, 12.5 results.
void ClipPlayer::Sample() {
    for (size_t i = 0; i < states_.size(); ++i)
        if (states_[i].enabled) states_[i].Show(Object());
}

// Leaves the state's own time and its part in Sample as they are, and takes full weight.
void ClipPlayer::SampleAt(std::string_view name, float seconds) {
    ClipState* state = State(name);
    if (!state) return;
    state->faultsTold_ = !state->pose_.Bind(Object(), state->faultsTold_);
    state->pose_.Show(seconds);
}

void ClipPlayer::Step(float seconds) {
    if (!plays_ || begun_ == Clock::FrameCount()) return;
    if (!state_) return Finish();
    // Someone has set the time by hand, so the scene lets go without Ended.
    if (!state_->steppedByScene_) {
        plays_ = false;
        return;
    }
    // Holds the clip while its events are sent, as a receiver may replace the list of clips.
    ClipPtr clip = state_->Source();
    bool loops = state_->wrap == ClipWrap::Loop && clip->length > 0;
    float from = state_->time_;
    float to = from + std::max(pace_.Pass(seconds) * state_->speed, 0.f);
    // A start set beyond the end isn't pulled back: from 3 in a clip of length 2 stays 3, and the
    // play finishes.
    if (!loops) to = std::max(from, std::min(to, clip->length));
    state_->time_ = loops ? std::fmod(to, clip->length) : to;
    state_->Show(Object());
    // -1 lies before an event at time 0, which would otherwise count as passed.
    float sent = std::exchange(first_, false) ? -1 : from;
    bool goesOn =
        SendTimedEvents(clip->events, clip->length, !loops, sent, to, [&, play = play_](const ClipEvent& event) {
            // The receiver may stop or start a play, which raises play_. Then the remaining events
            // are dropped and the new play isn't finished by this step. From here on, state_ may
            // point to something else or nothing.
            Object().Send(event.method, event.argument);
            return play_ == play;
        });
    if (goesOn && !loops && to >= clip->length) Finish();
}

// The name is copied and the play stopped before Ended, so that a listener can begin the next clip
// at once.
void ClipPlayer::Finish() {
    std::string name = playing_;
    Stop();
    Ended(name);
}

COMPONENT(ClipPlayer, Component)
    .Field("clips", &ClipPlayer::SetClips)
    .Field("clip", &ClipPlayer::SetCurrent)
    .Field("automatic", &ClipPlayer::automatic)
    .Field("realTime", &ClipPlayer::realTime)
    .Field("pace", &ClipPlayer::SetPace);
