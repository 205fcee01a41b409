#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <string_view>

#include "engine/animation/ClipPose.h"
#include "engine/animation/Pace.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

// How a clip stands in its player. Setting its time by hand takes it out of the scene's hands: whoever does it goes on
// with that, and shows the result by Sample.
class ClipState {
public:
    const ClipPtr& Source() const { return pose_.Source(); }
    const std::string& Name() const { return pose_.Source()->name; }
    float Length() const { return pose_.Source()->length; }

    float Time() const { return time_; }
    void SetTime(float seconds);
    void SetNormalizedTime(float share) { SetTime(Length() > 0 ? share * Length() : share); }

    bool enabled = false;  // takes part in Sample
    float weight = 1;      // below 1, something of what stands there stays
    float speed = 1;
    ClipWrap wrap = ClipWrap::Once;

private:
    explicit ClipState(ClipPtr clip) : wrap(clip->wrap), pose_(std::move(clip)) {}
    void Show(SceneObject& root);

    ClipPose pose_;
    float time_ = 0;
    bool steppedByScene_ = false;
    bool timeGiven_ = false;  // by hand, and not shown yet
    bool faultsTold_ = false;

    friend class ClipPlayer;
};

// Plays clips on its object and what is below it, one at a time. The scene steps what Play began; game code can step
// clips itself by setting the time of a state and calling Sample, also while the player is off.
class ClipPlayer : public Component {
public:
    bool automatic = true;  // plays the current clip whenever it is switched on
    bool realTime = false;
    void SetPace(float stepsPerSecond) { pace_.stepsPerSecond = stepsPerSecond; }

    // The end of a clip that the scene has stepped to it: once, in a later frame than its play began, after all its
    // events. None for one that was stopped or replaced. A clip that doesn't exist ends in the next frame.
    Event<const std::string&> Ended;

    void Add(ClipPtr clip);
    void SetClips(std::vector<ClipPtr> clips);
    // What Play without a name and automatic play take.
    const ClipPtr& Current() const { return current_; }
    void SetCurrent(ClipPtr clip);

    std::deque<ClipState>& States() { return states_; }
    ClipState* State(std::string_view name);  // none when there is no such clip

    // Begins anew, or at the time that was set by hand just before.
    void Play(const std::string& name);
    void Play();
    // What is shown stays.
    void Stop();
    void Stop(std::string_view name);
    void Rewind(std::string_view name);
    bool IsPlaying() const;
    bool IsPlaying(std::string_view name) const;

    // Shows all enabled clips as they stand, in the order in which they were added.
    void Sample();
    // Shows one clip at that time, once.
    void SampleAt(std::string_view name, float seconds);

    // What the scene does each frame with the time that has passed.
    void Step(float seconds);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Finish();

    std::deque<ClipState> states_;
    ClipPtr current_;
    std::string playing_;
    ClipState* state_ = nullptr;  // of the clip that the scene steps
    Pace pace_;
    bool plays_ = false;
    bool first_ = false;  // nothing of it has passed yet
    int play_ = 0;        // counts them
    int64_t begun_ = 0;   // in which frame
};
