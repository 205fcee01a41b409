#pragma once

#include <memory>
#include <string_view>
#include <typeindex>
#include <unordered_map>

#include "foundation/fsm/IState.h"

// Runs one state after the other until one ends without a successor. The owner fills the table of states and sets the
// first one, which needn't be in the table. The machine can run again after its end, from the state it stopped in.
class StateMachine : public std::enable_shared_from_this<StateMachine> {
public:
    virtual ~StateMachine() = default;

    Event<StateMachine&> OnStateMachineEnd;
    Event<IState&> OnStateChanged;

    bool forceQuit = false;  // leaves the state after its next step, and ends; whoever runs the machine clears it

    bool FSMRunned() const { return runs_; }       // from the start of a run to its end
    bool HasFailed() const { return hasFailed_; }  // an error ended the last state
    const std::shared_ptr<IState>& State() const { return state_; }
    void SetState(std::shared_ptr<IState> state);

    // One run. What the states wait for, it waits for.
    virtual Routine Execute();

protected:
    // A state that others can name; it replaces an earlier one of its class.
    void AddState(std::shared_ptr<IState> state);

private:
    void Listen();
    bool Step(Routine& routine);
    Routine Attend(Routine routine);
    void HandleStateBeginExit(const StateBeginExitEventArgs& exit);
    void Note(std::string_view message) const;

    std::unordered_map<std::type_index, std::shared_ptr<IState>> states_;
    std::shared_ptr<IState> state_;
    std::shared_ptr<IState> nextState_;
    Subscription beginExit_;
    bool runs_ = false;
    bool hasFailed_ = false;
};
