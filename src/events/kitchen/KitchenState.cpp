/*
 * Gives the kitchen states two shared steps: checking that the player's occurrence still runs, and
 * handing out its awards.
 */
#include "events/kitchen/KitchenState.h"

#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "backend/ServerTime.h"
#include "events/kitchen/KitchenDialogs.h"
#include "shop/items/RewardsManager.h"
#include "views/UIManager.h"

namespace Kitchen::States {

// Compares beginnings, so next week's window doesn't count as the one begun this week. On false
// the timer keeps its last value.
bool KitchenState::GoesOn() const {
    auto occurrence = settings_.Occurrence();
    if (!occurrence || occurrence->begin != model_.currentIterationValue.startDate.Value()) return false;
    model_.timer = occurrence->end - ServerTime::Now();
    return true;
}

KitchenRewardDialog* KitchenState::GiveAwards(const Ref<SceneObject>& from) const {
    // Awards and the finished mark come first, so neither depends on the dialog.
    App::RewardManager()->ClaimAwards(settings_.awards);
    model_.currentIterationValue.isFinished.SetValue(true);
    GameEconomy::LogGot(ItemType::KitchenEvent, 1, StatisticLogLocations::LEVEL_MAP);
    auto* dialog = UIManager::OpenDialog<KitchenRewardDialog>();
    dialog->Initialize({.awards = settings_.awards, .giftStartTransform = from});
    return dialog;
}

}  // namespace Kitchen::States
