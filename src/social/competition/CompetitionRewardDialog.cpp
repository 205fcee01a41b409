/*
 * Turns the reward for a place into a list of awards, gives them to the player and presents them
 * in a chest that suits the place. Awards only translates and changes nothing, so the welcome
 * dialog can use it too, to learn what a prize holds. Show picks the pictures, claims the awards
 * and then hands them to the dialog.
 */
#include "social/competition/CompetitionRewardDialog.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/RewardsManager.h"

COMPONENT(CompetitionRewardDialog, LevelUpGiftDialog)
    .Needs("closedChests", &CompetitionRewardDialog::closedChests)
    .Needs("openChests", &CompetitionRewardDialog::openChests);

std::vector<Award> CompetitionRewardDialog::Awards(const CompetitionConfig::Reward& reward) {
    std::vector<Award> awards;
    for (auto [type, count] : {std::pair{ItemType::AreaPlusLinePrelevelBooster, reward.areaPlusLine},
                               {ItemType::Diamonds, reward.coins},
                               {ItemType::LivesUnlimited, reward.lives},
                               {ItemType::FlyPlusLinePrelevelBooster, reward.flyPlusLine},
                               {ItemType::VerticalBombBooster, reward.glow},
                               {ItemType::HorizontalBombBooster, reward.boomerang},
                               {ItemType::HummerBooster, reward.bow},
                               {ItemType::ColorPrelevelBooster, reward.color}})
        if (count > 0)
            awards.push_back({.type = type,
                              .count = count,
                              .localizedCount = ItemHelper::FormatItemCount(type, count, "+"),
                              .source = "competition"});
    return awards;
}

void CompetitionRewardDialog::Show(int place, const CompetitionConfig::Reward& reward) {
    // Place 1 becomes index 0, and anything below 1 counts as 1. With four pictures, place 7 gives
    // 6, which the min below brings down to 3, the chest of all further places.
    auto tier = static_cast<size_t>(std::max(place, 1) - 1);
    closedGift->Get<Image>()->picture = closedChests[std::min(tier, closedChests.size() - 1)];
    openGift->Get<Image>()->picture = openChests[std::min(tier, openChests.size() - 1)];
    std::vector<Award> awards = Awards(reward);
    // Has to come before Initialize, since the move there leaves no awards in this list to claim.
    App::RewardManager()->ClaimAwards(awards);
    Initialize({.awards = std::move(awards)});
}
