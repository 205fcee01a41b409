/*
 * Changes the player's data for an award at once and keeps a separate list of awards whose
 * animation is still due. ClaimAward() fills that list, the panels ask it how much to hold back,
 * and AwardAnimated() empties it by type. The list affects what is displayed, not what the player
 * owns.
 */
#include "shop/items/RewardsManager.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/BoughtMinutes.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"

APP_PART(RewardsManager);

bool RewardsManager::ClaimAward(const std::shared_ptr<Award>& award, bool animateClaim) {
    // Queued before the grant changes any balance, so a panel that reacts to the change already
    // finds the amount to hold back.
    if (animateClaim) awardsToAnimate_.push_back(award);
    if (!Grant(*award)) {
        Log::Warning("Unknown item type {}", EnumName(award->type));
        return false;
    }
    VellCloudHelper::Cloud().SaveLocalData();
    return true;
}

void RewardsManager::ClaimAwards(const std::vector<Award>& awards) {
    for (const Award& award : awards) ClaimAward(std::make_shared<Award>(award), true);
}

bool RewardsManager::Grant(const Award& award) {
    const UserData& user = *App::Models().user;
    // Boosters are recognised by this lookup, so the switch below needs cases just for the other
    // items.
    if (auto type = BoosterData::GetBoosterByItemData(award.type)) {
        if (auto booster = user.GetBoosterData(*type)) booster->AddBooster(award.count);
        return true;
    }
    switch (award.type) {
        case ItemType::Diamonds:
            // Bought diamonds are booked apart from those that were given.
            if (award.realPurchase)
                user.coins->AddRealDiamonds(award.count);
            else
                user.coins->AddDiamonds(award.count);
            return true;
        case ItemType::LivesUnlimited:
            // Without the lower bound a negative count would wrap: -5 would become 4294967291.
            user.lives->AddUnlimitedTime(static_cast<uint32_t>(std::max(award.count, 0)), true);
            return true;
        case ItemType::Lives:
            // The award's count plays no part here; lives are filled up.
            user.lives->Refill();
            return true;
        case ItemType::EnergyUnlimited:
        case ItemType::KitchenLifeUnlimited:
            BoughtMinutes::Add(award.type, award.count);
            return true;
        default:
            return false;
    }
}

// Sums over all waiting awards: two of 100 diamonds give 200, although RewardsToAnimate() lists
// equal awards once.
int RewardsManager::GetCountToAnimate(ItemType type) const {
    int count = 0;
    for (const auto& award : awardsToAnimate_)
        if (award->type == type) count += award->count;
    return count;
}

std::vector<std::shared_ptr<Award>> RewardsManager::RewardsToAnimate() const {
    std::vector<std::shared_ptr<Award>> rewards;
    for (const auto& award : awardsToAnimate_)
        if (std::ranges::none_of(rewards, [&](const auto& listed) { return *listed == *award; }))
            rewards.push_back(award);
    return rewards;
}

void RewardsManager::AwardAnimated(ItemType type) {
    // Takes away all awards of the type together, matching the sum that GetCountToAnimate()
    // reported for them.
    std::erase_if(awardsToAnimate_, [type](const auto& award) { return award->type == type; });
}
