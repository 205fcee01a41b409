/*
 * Creates the player's diamonds, lives and boosters and passes on what the backend reports. The
 * boosters are made once, one for each type in BoosterData::OfPlayers(), and later found by type.
 * Gifts are turned into items and sent out through OnGift; nothing is granted here.
 */
#include "data/UserData.h"

#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/BoosterData.h"
#include "data/LivesData.h"
#include "engine/base/Log.h"
#include "shop/items/ItemHelper.h"

APP_PART(UserData);

UserData::UserData() : coins(std::make_shared<SyncedDiamonds>()), lives(std::make_shared<LivesData>()) {
    for (BoosterType type : BoosterData::OfPlayers()) {
        auto booster = std::make_shared<BoosterData>(type);
        booster->isAvailable = booster->IsPreleveBooster();
        boosters.push_back(std::move(booster));
    }
    // The handler uses this object, so its subscription is held in a member.
    cloud_ += VellCloudHelper::Cloud().EventDisableAds.Add([this] { UserIsPaidChanged(true); });
}

std::shared_ptr<BoosterData> UserData::GetBoosterData(BoosterType type) const {
    for (const auto& booster : boosters)
        if (booster->type == type) return booster;
    return nullptr;
}

std::shared_ptr<BoosterData> UserData::GetTipBooster(int tipBoosterId) const {
    // The cast checks nothing; a number that matches no booster ends as null in GetBoosterData.
    return GetBoosterData(static_cast<BoosterType>(tipBoosterId));
}

void UserData::OnTakeGift(const std::string& text) {
    auto items = ItemHelper::GetItemsFromGift(text);
    if (!items.empty() && OnGift.Empty()) Log::Error("Nobody takes the gift {}.", text);
    // Items are not kept for later, so a listener has to be subscribed before a gift comes.
    for (const auto& item : items) OnGift(item);
}

bool UserData::IsPaidUser() { return VellCloudHelper::Cloud().wasAnyPurchase; }
