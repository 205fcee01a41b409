#include "shop/offers/IAPDataController.h"

#include "app/AppPart.h"

APP_PART(IAPDataController);

void IAPDataController::ActiveSpOffer::Clear() {
    dateStart = dateEnd = Date::Max();
    offer.reset();
    previousOffer.reset();
    group = -1;
}

Date IAPDataController::OfferEnd() const { return activeSpOffer_.dateEnd; }

BaseDialog* IAPDataController::ShowSpecialOfferDialog() { return nullptr; }

void IAPDataController::ForceSetSpecialOffer(int /*offerIndex*/) {}

IAPDataController::Packs IAPDataController::GetAllCommonPacks() const { return {}; }
IAPDataController::Packs IAPDataController::GetBestCommonPacks(bool /*hasSpecialOffer*/) const { return {}; }
IAPDataController::Packs IAPDataController::GetAllDiamondsPacks() const { return {}; }
IAPDataController::Packs IAPDataController::GetBestDiamondsPacks() const { return {}; }
