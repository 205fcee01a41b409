#include "shop/offers/StarterPacksController.h"

#include "app/AppPart.h"

APP_PART(StarterPacksController);

std::optional<StarterPackData> StarterPacksController::HasStarterPackOfferToShow() { return {}; }

std::optional<StarterPackData> StarterPacksController::TryGetCurrentOffer() const { return {}; }

StarterPackDialog* StarterPacksController::ShowStarterPack(const StarterPackData& /*pack*/, bool /*popupOnLevelsMap*/) {
    return nullptr;
}

TimeSpan StarterPacksController::GetExpireTime(const StarterPackData& /*pack*/) const { return {}; }

Date StarterPacksController::GetExpireDate(const StarterPackData& pack) const { return Date::Min() + pack.duration; }

std::shared_ptr<StorePurchaseData> StarterPacksController::GetPurchaseDataFromPack(const StarterPackData&) const {
    return nullptr;
}
