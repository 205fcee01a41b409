/*
 * Carries a purchase from the tap to the award, on top of a purchase service that answers through
 * events. Purchase puts up a blocker and goes straight to Buy when the service and the backend's
 * player are both there; otherwise it keeps the item, and AutoPurchase takes it up later. The
 * answer arrives in OnPurchaseSucceed or OnPurchaseFailed, which for the awaited product clear
 * buying_ and take the blocker away. Reports may also come while nothing is awaited, so the grant
 * goes by product and transaction id, not by buying_. Prices come from the service, or from the
 * catalogue when it has none.
 */
#include "shop/store/StoreController.h"

#include <algorithm>
#include <utility>

#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/rewards/RewardPanel.h"
#include "backend/VellCloudMain.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/utils/Decimal.h"
#include "shop/catalogue/StoreData.h"
#include "shop/items/RewardsManager.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/store/GrantedPurchases.h"
#include "shop/store/PriceText.h"
#include "shop/store/PurchasedDialog.h"
#include "shop/store/StoreDialog.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/transitions/AlphaTransition.h"

APP_PART(StoreController);

namespace {

// Free entries are left out, as there is nothing for the service to sell; GetPrice applies the
// same test and answers 0 for them.
std::vector<StoreProductMetadata> GetStoreIds(const StoreData& catalogue) {
    std::vector<StoreProductMetadata> products;
    for (const StoreData::Entry& entry : catalogue.ConsumablePurchases)
        if (!entry->freePurchase) products.push_back({entry->storeId, entry->defaultPriceString});
    return products;
}

constexpr float kReportSeconds = 5;  // after its start the service has told of what was paid earlier

// A getter works out its count at the moment it is called, so the answer can change between two
// calls. An item with no fixed things and getters that give 0 is empty; one getter that gives 1 is
// enough to make it worth buying.
bool IsEmpty(const IPurchaseItem& item) {
    return item.Items().empty() &&
           std::ranges::none_of(item.ItemsGetters(), [](const auto& getter) { return getter.second() > 0; });
}

LocalizationFieldKey TextOf(PurchaseFailureReason reason) {
    switch (reason) {
        case PurchaseFailureReason::UserCancelled:
            return LocalizationFieldKey::purchase_failed_desc2;
        case PurchaseFailureReason::DuplicateTransaction:
            return LocalizationFieldKey::purchase_incomplete;
        default:
            return LocalizationFieldKey::purchase_failed_desc1;
    }
}

}  // namespace

void StoreController::Initialize() {
    Connect();
    if (!isInitializeInvoked_) StartService();
}

// The early return keeps the handlers from being added twice, since both Initialize and Purchase
// come through here.
void StoreController::Connect() {
    if (service_) return;
    service_ = PurchaseService::OfThisDevice();
    service_->OnInitialized.Add(this, [this] { OnInitializeSuccess(); });
    service_->OnInitializeFailed.Add(this, [this] { OnInitializeFail(); });
    service_->OnPurchaseStarted.Add(this, [this](const std::string&) { PurchaseInvokedEvent(); });
    service_->OnPurchaseSucceeded.Add(this, [this](const PurchasedProduct& product) { OnPurchaseSucceed(product); });
    service_->OnPurchaseFailed.Add(this, [this](PurchaseFailureReason reason) { OnPurchaseFailed(reason); });
    Models().store->OnUpdated.Add(this, [this] {
        // An update during a start can't reach the service, because Initialize does nothing then.
        // The flag remembers it, and OnInitializeSuccess starts once more with the new ids. With
        // no start under way the flag stays false and the next line starts at once.
        isCatalogueNewer_ = isInitializeInvoked_;
        Initialize();
    });
}

// Needs service_, so Connect has to come first. The flag is set before the call, so that an answer
// given within the call can still reset it.
void StoreController::StartService() {
    isInitializeInvoked_ = true;
    service_->Initialize(GetStoreIds(*Models().store));
}

void StoreController::Purchase(std::shared_ptr<IPurchaseItem> item) {
    if (!item || Busy()) return;
    Log::Info("StoreController : Purchase");
    OpenBlockerDialog();
    Connect();
    // Both are needed: the service takes the money, and the player's account is there for what
    // follows. If both are missing, the service is waited for first.
    if (IsPurchaseControllerInitialized() && VellCloudHelper::Cloud().IsCloudCreated()) return Buy(*item);
    itemToAutoPurchase_ = std::move(item);
    if (IsPurchaseControllerInitialized())
        WaitForPlayer();
    else
        WaitForService();
}

// Waiting for the service or the player may have taken so long that nothing is left of it.
void StoreController::Buy(const IPurchaseItem& item) {
    buying_ = item.StoreId();
    // Only contents that are counted by getters can change between the payment and its report. For
    // these the id is saved before the service is asked, so that a later run still knows that the
    // contents must stay. Fixed contents need no mark.
    if (!item.ItemsGetters().empty()) {
        // The mark is still set from an earlier request for the same product. OnPurchaseFailed
        // keeps it for this reason, so the open request isn't forgotten.
        if (MayBePaid(buying_)) return OnPurchaseFailed(PurchaseFailureReason::DuplicateTransaction);
        if (IsEmpty(item)) return OnPurchaseFailed(PurchaseFailureReason::ProductUnavailable);
        mayBePaid_.SetValue(buying_);
        Store::FlushSoon();
    }
    service_->Buy(buying_);
}

void StoreController::WaitForService() {
    startsPurchaseWhenReady_ = true;
    if (!isInitializeInvoked_) StartService();
}

void StoreController::WaitForPlayer() {
    isCloudConnectInvoked_ = true;
    if (gameBlockerDialog_) {
        gameBlockerDialog_->closeCondition = [] { return VellCloudHelper::Cloud().IsCloudCreated(); };
        // Subscribed before StartSync, so that a quick connection isn't missed.
        blockerEvents_ += gameBlockerDialog_->OnCloseConditionSuccess.Add(this, [this] { OnCloudConnected(); });
    }
    VellCloudHelper::Cloud().StartSync(false);
}

void StoreController::OnCloudConnected() {
    isCloudConnectInvoked_ = false;
    TryCloseBlockerDialog();
    AutoPurchase();
}

void StoreController::AutoPurchase() {
    // The item is taken out before it is bought, so a second call finds nothing and doesn't buy it
    // again.
    if (auto item = std::exchange(itemToAutoPurchase_, nullptr)) Buy(*item);
}

// While nothing waits for the service, the blocker is that of a purchase under way.
void StoreController::OnInitializeSuccess() {
    isInitializeInvoked_ = false;
    // Comes before AutoPurchase: when no mark is left from an earlier run, no timer is set that
    // could wipe the mark which Buy is about to make. Later starts in the same run skip this.
    if (!std::exchange(hasServiceStarted_, true)) ForgetUnpaid();
    bool startsPurchase = std::exchange(startsPurchaseWhenReady_, false);
    if (startsPurchase) AutoPurchase();
    InitializeSuccess();
    if (startsPurchase) TryCloseBlockerDialog();
    Log::Info("StoreController : Init success");
    if (std::exchange(isCatalogueNewer_, false)) Initialize();
}

// What was asked for when the game was ended, and what the service doesn't know of.
void StoreController::ForgetUnpaid() {
    if (mayBePaid_.Value().empty()) return;
    // The delay gives the service time to report what was paid earlier; OnPurchaseSucceed then
    // clears the mark itself.
    DelayedCalls::AddDelayedAction(this, [this] { mayBePaid_.SetValue(""); }, kReportSeconds);
}

void StoreController::OnInitializeFail() {
    isInitializeInvoked_ = false;
    isCatalogueNewer_ = false;
    bool wasWaitedFor = std::exchange(startsPurchaseWhenReady_, false);
    // The player is told only when a purchase waited for this start. A start in the background
    // fails with no more than the event, and Initialize may try again since its flag is down.
    if (wasWaitedFor) OkDialog::Tell(LocalizationFieldKey::purchase_failed_desc1);
    InitializeFail();
    if (wasWaitedFor) TryCloseBlockerDialog();
    Log::Info("StoreController : Init fail");
}

// What the catalogue doesn't have stays unfinished: it may be an offer that the configuration is still to bring.
void StoreController::OnPurchaseSucceed(const PurchasedProduct& product) {
    // A repeated report of something already granted: nothing is awarded or logged again, the
    // service only has to be told that it is done.
    if (GrantedPurchases::Has(product.transactionId)) return Finish(product);
    bool isAwaited = buying_ == product.id;
    if (isAwaited) buying_.clear();
    StoreData::Entry entry = Models().store->GetDataById(product.id);
    if (!entry) {
        Log::Warning("\"{}\" was paid, and the catalogue doesn't have it.", product.id);
        // buying_ is empty by now, so OnPurchaseFailed doesn't connect this failure with the
        // product's mark, and its contents stay held for a later report.
        if (isAwaited) OnPurchaseFailed(PurchaseFailureReason::Unknown);
        return;
    }
    GrantedPurchases::Add(product.transactionId);
    if (MayBePaid(product.id)) mayBePaid_.SetValue("");
    // Asked before ProcessPurchase calls MakePaidUser; after that a first payment could no longer
    // be told from later ones.
    if (!UserData::IsPaidUser()) Controllers().statisticController->LogPaidUser();
    ProductPurchased(product);
    std::vector<Award> bought = ProcessPurchase(*entry);
    LocalizedPrice price = product.price.value_or(LocalizedPrice());
    // Two prices are logged: the catalogue's own, and what the service reported in the player's
    // currency. Without a reported price the second has its default values.
    LoggedPurchase purchase{.productId = product.id,
                            .price = GetPrice(product.id),
                            .location = currentPurchaseLocation,
                            .isoCurrencyCode = price.isoCurrencyCode,
                            .localizedPrice = price.value};
    Controllers().statisticController->LogPurchase(purchase);
    Finish(product);
    if (isAwaited) TryCloseBlockerDialog();
    PurchasedDialog::Show(bought);
}

std::vector<Award> StoreController::ProcessPurchase(const StorePurchaseData& entry) {
    VellCloudHelper::Cloud().MakePaidUser();
    std::vector<Award> bought = AddItemsFromPurchase(entry);
    LocalSaveData& save = App::SaveData();
    save.lastPurchaseDate.SetValue(Clock::Now());
    save.purchasesCount.SetValue(save.purchasesCount.Value() + 1);
    // Sent after the award and the counters, so listeners already find the player with what was
    // bought.
    PurchaseSucceedEvent(entry.storeId);
    return bought;
}

// Only what the disk has: otherwise the service is to report it again.
void StoreController::Finish(const PurchasedProduct& product) {
    Store::FlushSoon();
    // If the flush fails, the purchase stays open. A repeated report in the same run is recognised
    // by its transaction and leads back here, which tries the flush again.
    if (Store::Flush()) service_->Finish(product.transactionId);
}

std::vector<Award> StoreController::AddItemsFromPurchase(const IPurchaseItem& item, bool areToFly) {
    std::vector<Award> added;
    for (const auto& [type, count] : item.Items()) added.push_back(AddItem(type, count, areToFly));
    for (const auto& [type, getter] : item.ItemsGetters())
        if (getter) added.push_back(AddItem(type, getter(), areToFly));
    return added;
}

// The reward manager gets its own copy, so the answered award stays as it is. The log uses
// currentPurchaseLocation, which therefore also has to be right when AddItemsFromPurchase is
// called from elsewhere.
Award StoreController::AddItem(ItemType type, int count, bool isToFly) {
    Award award{.type = type, .count = count, .localizedCount = {}, .realPurchase = true, .source = "iap"};
    App::RewardManager()->ClaimAward(std::make_shared<Award>(award), isToFly);
    GameEconomy::LogBought(type, count, currentPurchaseLocation);
    return award;
}

void StoreController::OnPurchaseFailed(PurchaseFailureReason reason) {
    // These two reasons mean that an earlier request is still open and may yet be paid, so the
    // mark stays. Other failures of the marked product remove it. This must be decided before
    // buying_ is cleared.
    bool isAnotherOpen = reason == PurchaseFailureReason::DuplicateTransaction ||
                         reason == PurchaseFailureReason::ExistingPurchasePending;
    if (MayBePaid(buying_) && !isAnotherOpen) mayBePaid_.SetValue("");
    buying_.clear();
    TryCloseBlockerDialog();
    OkDialog::Tell(TextOf(reason));
    PurchaseFailedEvent(reason);
}

StoreDialog* StoreController::OpenStoreDialog(StatisticLogLocations from) {
    auto* dialog = UIManager::OpenDialog<StoreDialog, AlphaTransition>();
    // Set before the dialog is initialized, because StoreDialog::OnInitialize copies it to decide
    // later whether a purchase closes the shop.
    currentPurchaseLocation = from;
    if (dialog) dialog->Initialize(Models().store);
    return dialog;
}

StoreDialog* StoreController::OpenForMissingDiamonds(StatisticLogLocations from) {
    if (DiamondsPanel* panel = DiamondsPanel::Find()) panel->ShowLack();
    return OpenStoreDialog(from);
}

void StoreController::OpenBlockerDialog() {
    gameBlockerDialog_ = UIManager::OpenDialog<GameBlockerDialog, AlphaTransition>(DialogOrderLevel::VeryHigh);
    if (gameBlockerDialog_)
        blockerEvents_ += gameBlockerDialog_->OnAutoClose.Add(this, [this] { OnBlockerDialogAutoClose(); });
}

void StoreController::TryCloseBlockerDialog() {
    if (!gameBlockerDialog_) return;
    Log::Info("Blocker Dialog is closed");
    // The handlers go before Close, so that closing here isn't taken for the blocker giving up by
    // itself. The reference is emptied before Close as well, so Busy is already false for whoever
    // is called by it.
    blockerEvents_.End();
    gameBlockerDialog_->closeCondition = nullptr;
    std::exchange(gameBlockerDialog_, nullptr)->Close();
}

// The purchase may still begin when the service answers after all.
void StoreController::OnBlockerDialogAutoClose() {
    blockerEvents_.End();
    if (gameBlockerDialog_) std::exchange(gameBlockerDialog_, nullptr)->closeCondition = nullptr;
    // Only a silent service or a missing player counts as lack of connection. If the blocker ends
    // while the service is busy with a payment, no message appears and the result is still handled
    // when it comes. Lowering the flags lets a later attempt start anew.
    bool isServiceSilent = isInitializeInvoked_ && !IsPurchaseControllerInitialized();
    if (!isServiceSilent && !isCloudConnectInvoked_) return;
    isInitializeInvoked_ = isCloudConnectInvoked_ = false;
    UIManager::OpenDialog<NoInternetDialog>();
}

// The service's price wins. The catalogue's number is written as dollars while the service isn't
// ready or doesn't know the product; unknown and free products become "0.00$". This fallback gives
// no usual price.
LocalizedPrice StoreController::PriceOf(const std::string& productId) const {
    if (IsPurchaseControllerInitialized())
        if (auto price = service_->PriceOf(productId)) return *price;
    double price = GetPrice(productId);
    return {price == 0 ? "0.00$" : Decimal::FromDouble(price).ToText() + "$", price, "USD"};
}

std::string StoreController::GetLocalizedPriceString(const std::string& productId) const {
    return PriceOf(productId).text;
}

std::string StoreController::GetLocalizedUsualPriceString(const std::string& productId) const {
    return PriceOf(productId).usualText;
}

double StoreController::GetLocalizedPrice(const std::string& productId) const { return PriceOf(productId).value; }

std::string StoreController::GetLocalizedOldPriceString(int discount, const std::string& productId) const {
    LocalizedPrice price = PriceOf(productId);
    // A discount of 100 would divide by zero, and without a price there is nothing to calculate
    // back from.
    if (discount >= 100 || price.value <= 0) return "";
    // With a price of 6 and a discount of 40, 6 / 60 * 100 gives 10. PriceText puts that number
    // into the service's own text.
    return PriceText(price.text, price.value).Replace(price.value / (100 - discount) * 100);
}

double StoreController::GetPrice(const std::string& productId) const {
    StoreData::Entry entry = Models().store->GetDataById(productId);
    // In spite of its name, defaultPriceString is used as a number.
    return entry && !entry->freePurchase ? entry->defaultPriceString : 0;
}
