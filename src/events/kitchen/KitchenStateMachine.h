#pragma once

#include "events/kitchen/KitchenSettings.h"
#include "foundation/fsm/StateMachine.h"

struct KitchenModel;

// One occurrence of the kitchen event, with the settings that hold when it begins. InitState waits for it; WelcomeState
// and MapIdleState show it on the map, ScreenInitState, TutorialState and ScreenIdleState in the kitchen, and
// GameplayState plays its levels.
class KitchenStateMachine : public StateMachine {
public:
    KitchenStateMachine(KitchenData settings, KitchenModel& model);

private:
    const KitchenData settings_;
};
