#pragma once

#include <typeinfo>

#include "engine/scene/Event.h"
#include "engine/scene/Routine.h"

struct StateBeginExitEventArgs {
    const std::type_info& nextState;  // the class of the state that follows
};

// A state of a StateMachine. What it does is a routine, begun anew at each visit. It leaves by naming its successor,
// from there or from any handler; its routine then runs one more step at most.
class IState {
public:
    virtual ~IState() = default;

    virtual Routine Execute() = 0;
    virtual void EndExit() {}  // at the end of each visit, however it ended
    void Leave() {             // for the machine
        whileHere_.End();
        EndExit();
    }

    Event<IState&, const StateBeginExitEventArgs&> OnBeginExit;

protected:
    template <class State>
    void BeginExit() {
        OnBeginExit(*this, {typeid(State)});
    }

    Subscriptions whileHere_;  // end with the visit
};
