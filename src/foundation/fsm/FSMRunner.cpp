/*
 * Starts a machine's routine and, through its end event, starts it again.
 */
#include "foundation/fsm/FSMRunner.h"

#include <utility>

#include "engine/scene/ComponentType.h"

void FSMRunner::OnWake() { Object().SetSurvives(true); }

void FSMRunner::StartFSM(std::shared_ptr<StateMachine> machine) {
    finiteStateMachine = std::move(machine);
    // Otherwise the end of the former machine would still call OnMachineEnd.
    end_.End();
    end_ = finiteStateMachine->OnStateMachineEnd.Add(this, [this](StateMachine& ended) { OnMachineEnd(ended); });
    RunFSM(*finiteStateMachine);
}

void FSMRunner::RunFSM(StateMachine& machine) {
    // The machine ended inside its own Start below. Starting it here again could recurse without
    // end, so a frame goes by first.
    if (starting_ == &machine) {
        Start(RunInNextFrame(machine.shared_from_this()));
        return;
    }
    machine.forceQuit = false;
    const StateMachine* outer = std::exchange(starting_, &machine);
    run_ = Start(machine.Execute());
    starting_ = outer;
}

Routine FSMRunner::RunInNextFrame(std::shared_ptr<StateMachine> machine) {
    co_yield NextFrame{};
    // Meanwhile StartFSM may have brought another machine, or this one may run already.
    if (machine == finiteStateMachine && !machine->FSMRunned()) RunFSM(*machine);
}

COMPONENT(FSMRunner, Component);
