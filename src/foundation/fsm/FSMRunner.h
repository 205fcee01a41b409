#pragma once

#include <memory>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "foundation/fsm/StateMachine.h"

// Runs a machine, again and again: whenever it ends it begins anew at once, or in the next frame if it ended inside the
// call that started it. Stays through changes of scene.
class FSMRunner : public Component {
public:
    void StartFSM(std::shared_ptr<StateMachine> machine);
    void RunFSM(StateMachine& machine);
    bool IsRunning() const { return run_.Running(); }

protected:
    void OnWake() override;
    virtual void OnMachineEnd(StateMachine& machine) { RunFSM(machine); }

    std::shared_ptr<StateMachine> finiteStateMachine;

private:
    Routine RunInNextFrame(std::shared_ptr<StateMachine> machine);

    Subscription end_;
    RoutineHandle run_;
    const StateMachine* starting_ = nullptr;
};
