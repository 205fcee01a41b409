/*
 * Holds the awesome deal from the configuration and works out whether this player can have it now.
 * ReadConfig only replaces the deal; listeners hear of the effect at the next
 * UpdateAwesomeDealAvailability, which compares the fresh answer with the stored one.
 */
#include "shop/offers/SpecialOffersData.h"

#include <utility>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "data/config/IAPSaleData.h"
#include "data/config/ParseConfigData.h"
#include "foundation/build/BuildConfig.h"

APP_PART(SpecialOffersData);

void SpecialOffersData::ReadConfig(const ParseConfigData& data) {
    auto deal = ParseConfigData::IapSale();
    awesomeDeal = deal ? std::make_shared<const IAPSaleData>(*deal) : nullptr;
    testStoreVersions = data.TestStoreVersions();
}

bool SpecialOffersData::AwesomeDealAvailableForUser() {
    UpdateAwesomeDealAvailability();
    return awesomeDealAvailableForUser_;
}

void SpecialOffersData::UpdateAwesomeDealAvailability() {
    bool isAvailable = IsAwesomeDealAvailable();
    // The new value is stored before the event goes out, so a listener that asks again gets it and
    // doesn't set off the same event once more.
    if (std::exchange(awesomeDealAvailableForUser_, isAvailable) != isAvailable)
        OnAwesomeDealAvailabilityChanged(isAvailable);
}

bool SpecialOffersData::IsAwesomeDealAvailable() const {
    if (!awesomeDeal) return false;
    const IAPSaleData& deal = *awesomeDeal;
    Date now = ServerTime::UtcNow();
    // Level and version may equal their minimum, but both dates are exclusive. With a minLevel of
    // 20, a player whose highest finished level is 20 qualifies. Time comes from the server's
    // clock, not the device's.
    return App::SaveData().maxDoneLevel.Value() >= deal.minLevel &&
           BuildConfig::Instance().VersionInt() >= deal.minVersion && (deal.allUsers || UserData::IsPaidUser()) &&
           deal.startDate < now && now < deal.endDate;
}
