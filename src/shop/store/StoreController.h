#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/saved/LocalSaveObject.h"
#include "foundation/types/Award.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/ItemType.h"
#include "foundation/types/StatisticLogLocations.h"
#include "shop/store/PurchaseService.h"

class IPurchaseItem;
class StoreDialog;

class GameBlockerDialog;
struct StorePurchaseData;

// The one place where real money is spent: from the tap on a price to the player's things, and what they cost.
//
// What was paid is granted, saved, and only then finished with the purchase service. Until then the service reports it
// again at each start; what has been granted before is then only finished.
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

    void Initialize();  // as often as one likes
    bool IsPurchaseControllerInitialized() const { return service_ && service_->IsInitialized(); }
    bool Busy() const { return static_cast<bool>(gameBlockerDialog_); }  // other purchases are ignored meanwhile
    // A product whose content changes was asked for, maybe in an earlier run, and nobody knows yet whether it was paid:
    // what is in it has to stay.
    bool MayBePaid(const std::string& productId) const { return mayBePaid_.Value() == productId; }

    void Purchase(std::shared_ptr<IPurchaseItem> item);
    // Without payment; answers them. Those that fly count on their panels when they have landed there.
    std::vector<Award> AddItemsFromPurchase(const IPurchaseItem& item, bool areToFly = false);
    StoreDialog* OpenStoreDialog(StatisticLogLocations from);
    StoreDialog* OpenForMissingDiamonds(StatisticLogLocations from);  // the player wants something dearer

    std::string GetLocalizedPriceString(const std::string& productId) const;
    // Before a discount, for crossing out; empty when there is no such price.
    std::string GetLocalizedOldPriceString(int discount, const std::string& productId) const;
    // Of what is cheaper now, as the store tells it; empty when it doesn't.
    std::string GetLocalizedUsualPriceString(const std::string& productId) const;
    double GetLocalizedPrice(const std::string& productId) const;
    double GetPrice(const std::string& productId) const;  // of the catalogue; 0 when it isn't sold

private:
    void Connect();
    void StartService();
    void Buy(const IPurchaseItem& item);
    void ForgetUnpaid();
    void WaitForService();
    void WaitForPlayer();
    void AutoPurchase();

    void OnInitializeSuccess();
    void OnInitializeFail();
    void OnCloudConnected();
    void OnPurchaseSucceed(const PurchasedProduct& product);
    void OnPurchaseFailed(PurchaseFailureReason reason);

    std::vector<Award> ProcessPurchase(const StorePurchaseData& entry);
    void Finish(const PurchasedProduct& product);
    Award AddItem(ItemType type, int count, bool isToFly);
    LocalizedPrice PriceOf(const std::string& productId) const;

    void OpenBlockerDialog();
    void TryCloseBlockerDialog();
    void OnBlockerDialogAutoClose();

    std::shared_ptr<PurchaseService> service_;
    bool isInitializeInvoked_ = false;                   // the service is starting
    bool isCatalogueNewer_ = false;                      // than what it is being told
    bool isCloudConnectInvoked_ = false;                 // a purchase waits for the backend's player
    bool startsPurchaseWhenReady_ = false;               // or for the service
    std::shared_ptr<IPurchaseItem> itemToAutoPurchase_;  // that one
    std::string buying_;                                 // the service is asked for it
    bool hasServiceStarted_ = false;                     // in this run
    LocalSaveString mayBePaid_{"StoreController.MayBePaid", ""};
    Ref<GameBlockerDialog> gameBlockerDialog_;
    Subscriptions blockerEvents_;
};
