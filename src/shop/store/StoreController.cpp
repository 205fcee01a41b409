#include "shop/store/StoreController.h"

#include <fmt/format.h>

#include "app/App.h"
#include "app/AppPart.h"
#include "data/AppData.h"
#include "shop/catalogue/StoreData.h"

APP_PART(StoreController);

void StoreController::Initialize() {}
bool StoreController::IsPurchaseControllerInitialized() const { return false; }
bool StoreController::Busy() const { return false; }
void StoreController::Purchase(std::shared_ptr<IPurchaseItem>) {}
void StoreController::AddItemsFromPurchase(const IPurchaseItem&) {}

StoreDialog* StoreController::OpenStoreDialog(StatisticLogLocations from) {
    currentPurchaseLocation = from;
    return nullptr;
}

std::string StoreController::GetLocalizedPriceString(const std::string& productId) const {
    return fmt::format("{:.2f}$", GetPrice(productId));
}

std::string StoreController::GetLocalizedOldPriceString(int discount, const std::string& productId) const {
    return fmt::format("{:.2f}$", GetPrice(productId) * 100 / (100 - discount));
}

double StoreController::GetLocalizedPrice(const std::string& productId) const { return GetPrice(productId); }

double StoreController::GetPrice(const std::string& productId) const {
    auto entry = Models().store->GetDataById(productId);
    return entry ? entry->defaultPriceString : 0;
}
