/*
 * Chooses which special offer runs, based on what the player has bought. The purchase history is
 * fetched with one request at a time, and isDirty_ holds Update() back until a current reply has
 * arrived. Update() then ends or starts an offer, at most one of the two per call. The state lives
 * in activeSpOffer_, and Save() both stores it and tells listeners. Offers of the configuration
 * are also entered in StoreData, where the dialog and the purchase event look them up by product.
 */
#include "shop/offers/IAPDataController.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/CloudManager.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "backend/store/StoredData.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Log.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/utils/Decimal.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/SpecialOffersPaidDialog.h"
#include "shop/store/StoreController.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

APP_PART(IAPDataController);

namespace {

constexpr float kUntilNextTry = 10;
constexpr float kPlayerAwaited = 1;  // between two looks whether the backend knows one
constexpr float kDialogShow = 1;
constexpr size_t kMostOffers = 10;  // the catalogue has types for so many

// Both are changed through * and written by a Save() that follows.
const StoredData<std::vector<IAPData>> kHistory(GameDataType::IAPData);
const StoredData<std::shared_ptr<SpecialOffersData>> kSpecialOffers(GameDataType::SpOffers);

TimeSpan Hours(int count) { return TimeSpan::FromHours(count); }

// The place counts through all groups and picks the type: place 3 is the value of SpecialOffer1
// plus 3. That needs consecutive enum values and a place below kMostOffers, which
// DropSurplusOffers() sees to.
StoreData::Entry MakeEntry(const SpecialOffersData::Offer& offer, size_t place) {
    auto entry = std::make_shared<StorePurchaseData>();
    entry->storeId = offer.product;
    entry->defaultPriceString = offer.price;
    entry->discount = offer.discount;
    entry->multiplier = offer.multiplier;
    entry->purchaseType =
        static_cast<StorePurchaseType>(static_cast<int>(StorePurchaseType::SpecialOffer1) + static_cast<int>(place));
    const std::pair<ItemType, int> counts[] = {{ItemType::Diamonds, offer.diamond},
                                               {ItemType::AreaPlusLinePrelevelBooster, offer.area},
                                               {ItemType::ColorPrelevelBooster, offer.color},
                                               {ItemType::FlyPlusLinePrelevelBooster, offer.fly},
                                               {ItemType::LivesUnlimited, offer.lives},
                                               {ItemType::HummerBooster, offer.bow},
                                               {ItemType::HorizontalBombBooster, offer.boomer},
                                               {ItemType::VerticalBombBooster, offer.glow}};
    for (const auto& [type, count] : counts)
        if (count > 0) entry->items[type] = count;
    return entry;
}

// The limit is shared by the groups in their order. With groups of 6, 3 and 4 offers, 10 falls to
// 4 and then to 1, so the third group keeps one offer and three are logged and dropped.
void DropSurplusOffers(SpecialOffersData& data) {
    size_t free = kMostOffers;
    for (SpecialOffersData::Group& group : data.groups) {
        for (size_t i = free; i < group.offers.size(); ++i)
            Log::Error("There are more than {} special offers; {} is left out.", kMostOffers, group.offers[i].product);
        if (group.offers.size() > free) group.offers.resize(free);
        // Subtracted after the cut, when the group has at most as many offers as are free;
        // otherwise the unsigned number would wrap.
        free -= group.offers.size();
    }
}

}  // namespace

// Group -1 makes Update() choose one anew. The far dates aren't used for reckoning, since
// StartOffer() reads dateEnd only when there is a previousOffer.
void IAPDataController::ActiveSpOffer::Clear() {
    dateStart = dateEnd = Date::Max();
    offer.reset();
    previousOffer.reset();
    group = -1;
}

IAPDataController::IAPDataController()
    : savedOffer_("IAPDataController.ActiveSpecialOffer", WriteJson(ActiveSpOffer())) {
    // A saved state that can't be read counts as no offer.
    if (!ReadJson(savedOffer_.Value(), activeSpOffer_)) activeSpOffer_ = {};
}

// The first call loads the stored history and offers and subscribes; later calls just ask for the
// history again.
void IAPDataController::Init() {
    if (!std::exchange(isInitialized_, true)) {
        purchases_ = *kHistory;
        specialOffers_ = *kSpecialOffers;
        Subscribe();
        AddOffersToCatalogue();
    }
    SyncIAPs();
}

void IAPDataController::Subscribe() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.Db().OnNewIAPSaved.Add(this, [this] { SyncIAPs(); });
    cloud.Manager().OnNewPlayerId.Add(this, [this](const std::string&) { OnPlayerChanged(); });
    Controllers().store->PurchaseSucceedEvent.Add(
        this, [this](const std::string& productId) { StoreOnPurchaseSucceedEvent(productId); });
}

// A call during a running request starts no second one. It raises the flags, and OnIapsReceived()
// then asks anew.
void IAPDataController::SyncIAPs() {
    isDirty_ = true;
    if (std::exchange(processingSync_, true)) {
        isReplyOutdated_ = isAskedAgain_ = true;
        return;
    }
    // The history belongs to a player, so the request waits until there is a playerId.
    DelayedCalls::InvokeOnCondition(
        this, [] { return !VellCloudHelper::Cloud().playerId.empty(); }, [this] { RequestHistory(); }, kPlayerAwaited);
}

void IAPDataController::RequestHistory() {
    // Lowered just before asking: what happened up to now is covered by this request, and a flag
    // raised from here on means that the reply may lack something.
    isReplyOutdated_ = isAskedAgain_ = false;
    std::string player = VellCloudHelper::Cloud().playerId;
    VellCloudHelper::Cloud().Db().GetIapsData(
        this, player, [this, player](const Json& reply) { OnIapsReceived(player, reply); },
        [this](const std::string& error) { OnIapsReceivedError(error); });
}

void IAPDataController::OnIapsReceived(const std::string& player, const Json& reply) {
    // Has to come before SyncIAPs() below, which would otherwise take the finished request for a
    // running one and return without asking.
    processingSync_ = false;
    // The player may have changed while the request was under way; a history of somebody else must
    // not be kept.
    if (isAskedAgain_ || player != VellCloudHelper::Cloud().playerId) return SyncIAPs();
    if (isReplyOutdated_) return;  // the purchase that it lacks will be on the backend soon, which asks again
    ListIAPData history;
    std::string problem;
    // A reply that can't be read is handled like a failed request and tried again later.
    if (!FromJson(reply, history, &problem)) return OnIapsReceivedError(problem);
    // The list is moved into the stored data first, and purchases_ then gets a copy of it.
    purchases_ = *kHistory = std::move(history.results);
    kHistory.Save();
    isDirty_ = false;
}

void IAPDataController::OnIapsReceivedError(const std::string& error) {
    Log::Warning("OnIapsReceivedError error: {}", error);
    isDirty_ = true;
    processingSync_ = false;
    SyncLater();
}

void IAPDataController::SyncLater() {
    // Cancelling the earlier call leaves one retry waiting, however often this is called.
    DelayedCalls::CancelAction(laterSync_);
    laterSync_ = DelayedCalls::AddDelayedAction(this, [this] { SyncIAPs(); }, kUntilNextTry);
}

// History and offer belong to the former player, so both are emptied in memory and in storage.
// isDirty_ keeps Update() from choosing an offer before the new history is there.
void IAPDataController::OnPlayerChanged() {
    purchases_.clear();
    kHistory->clear();
    kHistory.Save();
    activeSpOffer_.Clear();
    Save();
    isDirty_ = isReplyOutdated_ = true;
    SyncLater();
}

// A missing or unreadable entry gives null, which means no offers.
void IAPDataController::ReadConfig() {
    const Json* entry = ParseConfigData::Entry("SpecialOffersData");
    auto offers = std::make_shared<::SpecialOffersData>();
    SetSpecialOffers(entry && FromJson(*entry, *offers) ? offers : nullptr);
}

void IAPDataController::SetSpecialOffers(std::shared_ptr<::SpecialOffersData> data) {
    // Cut before storing, so that the offers Init() loads later also fit the types of the
    // catalogue.
    if (data) DropSurplusOffers(*data);
    specialOffers_ = *kSpecialOffers = std::move(data);
    kSpecialOffers.Save();
    AddOffersToCatalogue();
    // The saved state is cleared when the configuration switches offers off, but kept when there
    // is no configuration.
    if (!specialOffers_ || specialOffers_->enabled) return;
    activeSpOffer_.Clear();
    Save();
}

// Those that a later configuration doesn't have stay: one may be running, or be paid just now.
void IAPDataController::AddOffersToCatalogue() const {
    if (!specialOffers_) return;
    // The number of entries so far is the place over all groups: behind a group of 2 offers, the
    // next group begins at place 2.
    std::vector<StoreData::Entry> entries;
    for (const Group& group : specialOffers_->groups)
        for (const Offer& offer : group.offers) entries.push_back(MakeEntry(offer, entries.size()));
    Models().store->UpdatePurchases(entries);
}

// Buying the running offer, or buying while none runs, clears the state, and the group is chosen
// anew from the updated history. Buying something else lets the offer run on and sets
// groupIsDirty, so that the group is chosen anew when it ends.
void IAPDataController::StoreOnPurchaseSucceedEvent(const std::string& productId) {
    if (!Models().store->GetDataById(productId)) return;
    ActiveSpOffer& state = activeSpOffer_;
    // Without a previous offer the next one is the first of its group, and its waiting time counts
    // from the last purchase.
    state.previousOffer.reset();
    if (state.offer && state.offer->product == productId) {
        state.offer.reset();
        state.wellcomeShowed = false;
    }
    if (state.offer)
        state.groupIsDirty = true;
    else
        state.Clear();
    // The known history lacks this purchase. Update() waits until the backend has saved it and a
    // fresh reply is in.
    isDirty_ = isReplyOutdated_ = true;
    Save();
}

void IAPDataController::Save() {
    savedOffer_.SetValue(WriteJson(activeSpOffer_));
    OnOfferChanged();
}

// What the player usually pays, or what the last purchase has cost when that is more.
int IAPDataController::GetSpecialOfferStartGroup() const {
    // Needs offers and at least one purchase, which Update() checks before. Prices 2, 9 and 4
    // average 5: with 4 as the latest the amount is 5, with 9 as the latest it is 9. Both bounds
    // of a group belong to it, and the first match wins; an amount outside all groups gives -1.
    double sum = 0;
    for (const IAPData& purchase : purchases_) sum += purchase.price;
    double average = Decimal::FromDouble(sum / static_cast<double>(purchases_.size())).ToDouble();
    double last = std::ranges::max_element(purchases_, {}, &IAPData::createdAt)->price;
    double amount = std::max(average, last);
    for (const Group& group : specialOffers_->groups)
        if (group.from <= amount && amount <= group.to) return group.id;
    return -1;
}

// The pointer leads into specialOffers_ and is good until those offers are replaced.
const IAPDataController::Group* IAPDataController::FindGroup(int id) const {
    auto found = std::ranges::find(specialOffers_->groups, id, &Group::id);
    return found == specialOffers_->groups.end() ? nullptr : &*found;
}

// Purchases must not be empty, because there would be no element to read the date from.
Date IAPDataController::LastPurchase() const {
    return std::ranges::max_element(purchases_, {}, &IAPData::createdAt)->createdAt;
}

// For a running offer the end is reckoned from its start with the current duration: a start at
// 10:00 and 24 hours give 10:00 the next day. With no offer running, the stored end stands.
Date IAPDataController::OfferEnd() const {
    return specialOffers_ && activeSpOffer_.offer ? activeSpOffer_.dateStart + Hours(specialOffers_->offerDuration)
                                                  : activeSpOffer_.dateEnd;
}

void IAPDataController::Update() {
    if (!specialOffers_ || !specialOffers_->enabled) return;
    // Comes before the checks of the history, as it needs nothing but the state and the clock.
    if (MendStart()) Save();
    if (processingSync_ || isDirty_ || purchases_.empty()) return;
    if (App::SaveData().maxDoneLevel.Value() < specialOffers_->fromLevel) return;
    // A group found here is saved together with the next offer that starts; until then it can be
    // chosen again from the same history.
    if (activeSpOffer_.group < 0) activeSpOffer_.group = GetSpecialOfferStartGroup();
    const Group* group = FindGroup(activeSpOffer_.group);
    if (group && (activeSpOffer_.offer ? EndOffer() : StartOffer(*group))) Save();
}

bool IAPDataController::MendStart() {
    ActiveSpOffer& state = activeSpOffer_;
    if (!(state.offer || state.previousOffer) || !ServerTime::IsWrongStart(state.dateStart)) return false;
    // Both dates are set because OfferEnd() answers dateEnd itself when no offer runs. A running
    // offer gets its full duration from now; after an ended one the delay starts again from now.
    state.dateStart = state.dateEnd = ServerTime::UtcNow();
    state.dateEnd = OfferEnd();
    return true;
}

bool IAPDataController::EndOffer() {
    ActiveSpOffer& state = activeSpOffer_;
    // At the very moment of dateEnd the offer still runs.
    if (state.dateEnd >= ServerTime::UtcNow()) return false;
    if (std::exchange(state.groupIsDirty, false)) {
        // After another purchase the offer isn't remembered as the previous one. The next wait
        // counts from that purchase, and the dates are set as if an offer had ended with it.
        state.previousOffer.reset();
        state.group = GetSpecialOfferStartGroup();
        state.dateEnd = LastPurchase();
        state.dateStart = state.dateEnd - Hours(specialOffers_->offerDuration);
    } else {
        state.previousOffer = state.offer;
        // Reckoned while the offer is still set; after the reset below OfferEnd() would just
        // return the old dateEnd.
        state.dateEnd = OfferEnd();
    }
    state.wellcomeShowed = false;
    state.offer.reset();
    return true;
}

bool IAPDataController::StartOffer(const Group& group) {
    ActiveSpOffer& state = activeSpOffer_;
    Date now = ServerTime::UtcNow();
    // After an ended offer the delay counts from its end: ended at 12:00 with a delay of 24 hours,
    // the next is due from 12:00 the next day. Otherwise the hours since the last purchase count.
    bool isDue = state.previousOffer ? state.dateEnd + Hours(specialOffers_->delay) <= now
                                     : LastPurchase() + Hours(specialOffers_->hoursFromLastBuy) < now;
    // Asked only when one is due, because NextOffer() may already move the state to the lower
    // group.
    const Offer* next = isDue ? NextOffer(group) : nullptr;
    if (!next) return false;
    state.offer = *next;
    state.dateStart = now;
    state.dateEnd = now + Hours(specialOffers_->offerDuration);
    state.wellcomeShowed = false;
    // The queue gets a function, so the offer is looked up when the dialog's turn comes. If it is
    // gone by then, the answer is null.
    Controllers().mainMenuDialogsQueue->Add<SpecialOffersPaidDialog>([this] { return ShowSpecialOfferDialog(); });
    return true;
}

// Behind a group's last offer comes the first one of the next lower group.
const IAPDataController::Offer* IAPDataController::NextOffer(const Group& group) {
    ActiveSpOffer& state = activeSpOffer_;
    size_t place = 0;
    if (state.previousOffer) {
        auto previous = std::ranges::find(group.offers, state.previousOffer->product, &Offer::product);
        // A previous offer that the group doesn't have leaves place at 0, and the group begins
        // with its first offer.
        if (previous != group.offers.end()) place = static_cast<size_t>(previous - group.offers.begin()) + 1;
    }
    if (place < group.offers.size()) return &group.offers[place];
    // Lower means an id smaller by one: 2 leads to 1. At 0 the bound keeps the id at 0, so the
    // lowest group starts over. If no group has that id, there is no next offer.
    const Group* lower = state.previousOffer ? FindGroup(std::max(state.group - 1, 0)) : nullptr;
    if (!lower || lower->offers.empty()) return nullptr;
    state.group = lower->id;
    return &lower->offers.front();
}

// Null when no offer runs or the catalogue doesn't have its product; no dialog is opened then.
SpecialOffersPaidDialog* IAPDataController::ShowSpecialOfferDialog() {
    if (!activeSpOffer_.offer) return nullptr;
    auto entry = Models().store->GetDataById(activeSpOffer_.offer->product);
    if (!entry) return nullptr;
    auto* dialog = UIManager::OpenDialog<SpecialOffersPaidDialog>(DialogOrderLevel::Average, kDialogShow);
    dialog->Initialize({.storePurchaseData = entry, .offer = *activeSpOffer_.offer});
    return dialog;
}

void IAPDataController::WellcomeShowed() {
    activeSpOffer_.wellcomeShowed = true;
    // Sets the end anew from the start, so showing the offer doesn't prolong it.
    activeSpOffer_.dateEnd = OfferEnd();
    Save();
}

// Changed in memory; the next Save() writes it.
void IAPDataController::WellcomeMissed() { activeSpOffer_.wellcomeShowed = false; }

// The index counts through all groups: with groups of 2 and 3 offers, 3 is the second offer of the
// second group. An index outside them leaves no offer and group 0, and no dialog opens.
void IAPDataController::ForceSetSpecialOffer(int offerIndex) {
    if (!specialOffers_) return;
    ActiveSpOffer& state = activeSpOffer_;
    state.offer.reset();
    state.group = 0;
    for (const Group& group : specialOffers_->groups)
        for (const Offer& offer : group.offers)
            if (offerIndex-- == 0) {
                state.offer = offer;
                state.group = group.id;
            }
    state.dateStart = ServerTime::UtcNow();
    state.dateEnd = state.dateStart + Hours(specialOffers_->offerDuration);
    Save();
    // Other dialogs are closed first, so that the offer isn't opened among them.
    UIManager::DialogManager().CloseAll();
    ShowSpecialOfferDialog();
}
