/*
 * Puts the states of the feeding event together over one shared model and begins with InitState,
 * which decides whether the tutorial or the collecting of apples follows.
 */
#include "events/feeding/FeedingFSM.h"

#include <utility>

#include "events/feeding/FeedingStates.h"

FeedingFSM::FeedingFSM(FeedingSettingsData settings, FeedingModel& model) : settings_(std::move(settings)) {
    using namespace Feeding::States;
    AddState(std::make_shared<TutorialState>(settings_, model));
    AddState(std::make_shared<IdleState>(settings_, model));
    AddState(std::make_shared<FeedingState>(model));
    AddState(std::make_shared<RewardState>(settings_, model));
    SetState(std::make_shared<InitState>(settings_, model));
}
