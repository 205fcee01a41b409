/*
 * Shows a day's rewards as one main item with its count and, if there is one, a lives reward
 * beside it.
 */
#include "shop/bonus/DailyBonusItem.h"

#include <algorithm>

#include "app/rewards/ItemIconSelector.h"
#include "data/SmartDailyBonusConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "shop/items/ItemHelper.h"

COMPONENT(DailyBonusItem, Component)
    .Needs("icons", &DailyBonusItem::icons)
    .Needs("amountText", &DailyBonusItem::amountText)
    .Needs("lives", &DailyBonusItem::lives)
    .Needs("livesText", &DailyBonusItem::livesText);

namespace {

bool IsLives(const SmartDailyBonusData& reward) {
    return reward.bonusType == ItemType::Lives || reward.bonusType == ItemType::LivesUnlimited;
}

std::string CountOf(const SmartDailyBonusData& reward) {
    return ItemHelper::FormatItemCount(reward.bonusType, reward.bonusAmount, "+");
}

}  // namespace

// The first reward that isn't lives becomes the main one, wherever it stands: of lives and
// diamonds, the diamonds get the icon. If there are only lives, the first of them does. Further
// rewards that aren't lives are not shown.
void DailyBonusItem::Init(const std::vector<SmartDailyBonusData>& rewards) {
    Object().SetActive(!rewards.empty());
    if (rewards.empty()) return;
    auto main = std::ranges::find_if_not(rewards, IsLives);
    if (main == rewards.end()) main = rewards.begin();
    icons->Initialize(main->bonusType);
    amountText->text = CountOf(*main);
    // Compared by address, so that only the main entry itself is left out and a second one with
    // equal values still counts.
    auto others =
        std::ranges::find_if(rewards, [&](const auto& reward) { return &reward != &*main && IsLives(reward); });
    lives->SetActive(others != rewards.end());
    if (others != rewards.end()) livesText->text = CountOf(*others);
}
