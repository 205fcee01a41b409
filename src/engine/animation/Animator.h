#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "engine/animation/AnimationStates.h"
#include "engine/animation/ClipPose.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

// Moves its object, and what is below it, by the clips of a state machine, which flags and triggers drive. What a
// state's clip has moved and the next one's doesn't goes back to its place. When the object is switched on again, the
// machine starts anew; switching off only the animator holds it.
class Animator : public Component {
public:
    float speed = 1;
    bool realTime = false;

    // A state was entered, the first one included. Never inside the call that caused it.
    Event<const std::string&> Entered;

    const std::shared_ptr<const AnimationStates>& Machine() const { return machine_; }
    void SetMachine(std::shared_ptr<const AnimationStates> machine);

    // A trigger stays set until a switch has used it.
    void SetTrigger(const std::string& name);
    void SetFlag(const std::string& name, bool set);
    bool Flag(const std::string& name) const;

    // Switches to a state whatever the conditions are; `from` is a share of its clip, and 1 or more is the end.
    void Play(const std::string& state, float from = 0) { CrossFade(state, 0, from); }
    void CrossFade(const std::string& state, float seconds, float from = 0);

    bool Has(std::string_view state) const { return machine_ && machine_->Find(state) >= 0; }
    const std::string& State() const;  // empty before the first step
    float Length() const;              // of the current state, in seconds at its speed

    // What the scene does each frame with the time that has passed. By hand, 0 shows at once what was set.
    void Step(float seconds);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Value {
        bool set = false;
        bool latched = false;  // until used
    };
    struct Exit {
        const AnimationStates::Way* way;
        double at;
    };

    static void StepAll();
    static const bool kSteps;

    const AnimationStates::State& Current() const { return machine_->states[static_cast<size_t>(state_)]; }
    Exit NextExit(double until) const;
    double ExitTime(const AnimationStates::Way& way) const;
    bool Holds(const AnimationStates::Way& way) const;
    void UseTriggers(const AnimationStates::Way& way);
    void Enter(int state, float fade, float from);
    bool PassTo(double time);
    void Show();

    std::shared_ptr<const AnimationStates> machine_;
    std::map<std::string, Value, std::less<>> values_;
    ClipPose pose_;
    int state_ = -1;
    int entry_ = 0;       // counts them
    double time_ = 0;     // in the clip, earlier loops included
    double passed_ = -1;  // how far its events were sent
    float fade_ = 0;
    float faded_ = 0;
    int64_t enteredFrame_ = 0;
    bool untold_ = false;   // the entry
    bool settled_ = false;  // nothing moves any more
    std::set<const Clip*> faulty_;
    bool circleTold_ = false;
};
