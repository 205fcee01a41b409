#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/StatisticLogLocations.h"
#include "shop/store/PurchaseService.h"

class IPurchaseItem;
class StoreDialog;

// The one place where real money is spent: from the tap on a price to the player's things, and what they cost.
class StoreController : public BaseController {
public:
    Event<PurchaseFailureReason> PurchaseFailedEvent;
    Event<const std::string&> PurchaseSucceedEvent;   // the product's id; the player has what was bought
    Event<const PurchasedProduct&> ProductPurchased;  // paid, and still to be granted
    Event<> PurchaseInvokedEvent;                     // the service's own screen comes over the game
    Event<> InitializeSuccess;
    Event<> InitializeFail;

    // Where the player is buying from: whoever offers something sets it before.
    StatisticLogLocations currentPurchaseLocation = StatisticLogLocations::NONE;

    void Initialize();
    bool IsPurchaseControllerInitialized() const;
    bool Busy() const;  // a purchase is under way; others are ignored meanwhile

    void Purchase(std::shared_ptr<IPurchaseItem> item);
    void AddItemsFromPurchase(const IPurchaseItem& item);  // without payment
    StoreDialog* OpenStoreDialog(StatisticLogLocations from);

    std::string GetLocalizedPriceString(const std::string& productId) const;
    // Before a discount, for crossing out; empty when there is no such price.
    std::string GetLocalizedOldPriceString(int discount, const std::string& productId) const;
    double GetLocalizedPrice(const std::string& productId) const;
    double GetPrice(const std::string& productId) const;  // of the catalogue
};
