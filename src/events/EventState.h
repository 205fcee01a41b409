#pragma once

#include <functional>

#include "foundation/fsm/IState.h"
#include "foundation/types/WorldType.h"

// A state of a live event that has a place and levels of its own.
class EventState : public IState {
protected:
    // `change` opens a loader screen, which another change of screens may refuse: then it is tried again, unless that
    // one has led elsewhere. Ends when the next screen is there.
    static Routine ChangeScreen(std::function<bool()> change);
    static Routine GoToMap();
    // The event has begun anew while the player was at its place or in one of its levels.
    static Routine LeaveWorld(WorldType world);
};
