/*
 * Steps the routine of the current state by hand and passes its waits on to whoever runs the
 * machine. A state names its successor through OnBeginExit; the handler only notes it in
 * nextState_, and the loop in Execute makes the change once the step is over. If the routine ends
 * with no successor noted, the run ends too, so a state that waits for a handler must keep its
 * routine going.
 */
#include "foundation/fsm/StateMachine.h"

#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/RoutineErrors.h"
#include "foundation/utils/LoggerExtensions.h"

void StateMachine::AddState(std::shared_ptr<IState> state) {
    const IState& added = *state;
    // The key is the object's real class, which is what BeginExit names.
    states_.insert_or_assign(typeid(added), std::move(state));
}

void StateMachine::SetState(std::shared_ptr<IState> state) {
    state_ = std::move(state);
    Listen();
    IState& entered = *state_;
    Note("New state: " + LoggerExtensions::ShortName(typeid(entered)));
    OnStateChanged(entered);
}

void StateMachine::Listen() {
    beginExit_.End();
    beginExit_ =
        state_->OnBeginExit.Add([this](IState&, const StateBeginExitEventArgs& exit) { HandleStateBeginExit(exit); });
}

void StateMachine::HandleStateBeginExit(const StateBeginExitEventArgs& exit) {
    auto next = states_.find(exit.nextState);
    // An unknown successor is only logged, and the state goes on. If several are named during one
    // visit, the last known one counts.
    if (next == states_.end())
        Log::Error("{}", LoggerExtensions::LogFormat("No state " + LoggerExtensions::ShortName(exit.nextState), *this));
    else
        nextState_ = next->second;
}

Routine StateMachine::Execute() {
    if (!state_) {
        Log::Error("{}", LoggerExtensions::LogFormat("No state to start with", *this));
        co_return;
    }
    Note("Start of FSM");
    runs_ = true;
    if (!beginExit_.Live()) Listen();  // it begins where the last run ended
    for (;;) {
        // Holds the state while its routine runs, even if SetState replaces state_ meanwhile.
        std::shared_ptr<IState> current = state_;
        Routine steps = current->Execute();
        hasFailed_ = false;
        while (Step(steps)) {
            Wait wait = steps.TakeWait();
            // Comes before the yield, so what the state last wanted to wait for is dropped when it
            // leaves.
            if (nextState_ || forceQuit) break;
            // Nested routines are stepped here as well, so that Step notices their errors too.
            if (wait.kind == Wait::Kind::Nested) wait = Attend(std::move(wait.nested));
            co_yield std::move(wait);
        }
        // Ended before Leave, so EndExit can no longer name a successor.
        beginExit_.End();
        state_->Leave();
        if (!nextState_) break;
        SetState(nextState_);
        nextState_ = nullptr;
    }
    Note("End of FSM");
    // Cleared before the event, because a listener may start the machine again at once and the new
    // run sets it.
    runs_ = false;
    OnStateMachineEnd(*this);
}

// False when it has ended.
bool StateMachine::Step(Routine& routine) {
    // A routine that failed ends like one that is done; only the count of errors tells them apart.
    // If it goes from 3 to 4 during the last step, the state has failed. The flag gathers nested
    // failures and is cleared for each new state.
    int errors = RoutineErrors();
    if (routine.Step()) return true;
    hasFailed_ |= RoutineErrors() != errors;
    return false;
}

// Runs what a state waits for to its end.
Routine StateMachine::Attend(Routine routine) {
    while (Step(routine)) {
        Wait wait = routine.TakeWait();
        if (wait.kind == Wait::Kind::Nested) wait = Attend(std::move(wait.nested));
        co_yield std::move(wait);
    }
}

void StateMachine::Note(std::string_view message) const {
    Log::Info("{}", LoggerExtensions::LogFormat(message, *this));
}
