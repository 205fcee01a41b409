#pragma once

#include <memory>
#include <string>
#include <utility>

#include "engine/base/Json.h"
#include "foundation/fsm/FSMRunner.h"

// What live events with a machine have in common. One run of the event follows the other, each with a machine of its
// own. None begins before the server has told what it says of the event, and what time it is: a wrong clock would end
// the event and wipe the player's progress. After an error the next run waits for another screen.
class EventRunner : public FSMRunner {
public:
    explicit EventRunner(std::string configName) : configName(std::move(configName)) {}

    std::string configName;       // of its entry in the remote configuration
    bool event_disabled = false;  // it neither begins nor listens

    // A new entry counts from the next run on, and at once while the event hasn't begun. Without one the kept one
    // holds.
    void ParseConfig(const Json* entry);
    void RerunStateMachine();    // ends this run after its next step
    void OnClearProgress();      // another game is played from now on
    bool IsEventActive() const;  // the machine has left its first state, which waits for the event's time

protected:
    void OnStart() override;
    void OnFrame() override;
    void OnMachineEnd(StateMachine& machine) override { isDue_ |= !machine.HasFailed(); }

    virtual bool TakeEntry(const Json& entry) = 0;  // keeps it, also for later starts of the game; false: nothing new
    virtual std::shared_ptr<StateMachine> MakeMachine() = 0;  // from what is kept; none: the event can't run yet
    virtual void ClearProgress() = 0;

private:
    bool isDue_ = true;
    std::weak_ptr<const IState> firstState_;
};
