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

protected:
    void OnWake() override;

    std::shared_ptr<StateMachine> finiteStateMachine;
    Subscription rerun;  // to the machine's end; a derived runner may put an end handler of its own in its place

private:
    Routine RunInNextFrame(std::shared_ptr<StateMachine> machine);

    const StateMachine* starting_ = nullptr;
};
