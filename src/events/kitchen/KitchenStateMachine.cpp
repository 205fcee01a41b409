/*
 * Builds the states of one occurrence around shared settings and a shared model, then starts with
 * InitState.
 */
#include "events/kitchen/KitchenStateMachine.h"

#include <utility>

#include "events/kitchen/KitchenGameplayState.h"
#include "events/kitchen/KitchenMapStates.h"
#include "events/kitchen/KitchenScreenStates.h"

KitchenStateMachine::KitchenStateMachine(KitchenData settings, KitchenModel& model) : settings_(std::move(settings)) {
    using namespace Kitchen::States;
    model.screenStateAfterGamePlay = KitchenModel::ScreenState::Null;
    // The states keep a reference to the settings, so they must get the member settings_: the
    // parameter is already moved from and ends with the constructor.
    AddState(std::make_shared<WelcomeState>(settings_, model));
    AddState(std::make_shared<MapIdleState>(settings_, model));
    AddState(std::make_shared<ScreenInitState>(settings_, model));
    AddState(std::make_shared<TutorialState>(settings_, model));
    AddState(std::make_shared<ScreenIdleState>(settings_, model));
    AddState(std::make_shared<GameplayState>(settings_, model));
    SetState(std::make_shared<InitState>(settings_, model));
}
