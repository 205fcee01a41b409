/*
 * Decides which starter pack is offered and since when, and writes the packs' prices and contents
 * into the store's entries. Init or Initialize fills offers_, and Begin has to follow before a
 * pack counts as offered. HasStarterPackOfferToShow proposes a pack, ShowStarterPack starts it by
 * saving its id and date, and the expiry is counted from that saved date. The packs must be sorted
 * by rising id, because the next one is found by binary search.
 */
#include "shop/offers/StarterPacksController.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/ServerTime.h"
#include "backend/store/StoredData.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/NumberText.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/offers/StarterPackDialog.h"
#include "views/UIManager.h"

APP_PART(StarterPacksController);

namespace {

// Pack ids have to be zero or more: then this matches none of them, and the search for the next
// pack from here gives the first.
constexpr int kNone = -1;

struct CachedStarterPacksData {
    StarterPacksOffers starterPacksOffers;

    static void Fields(auto& field, auto& data) { field("StarterPacksOffers", data.starterPacksOffers); }
};

const StoredData<CachedStarterPacksData> kOffers(GameDataType::StarterPacksData);

// Text that can't be read leaves the price as it was. The fixed culture keeps 4.99 readable on a
// device whose language writes 4,99.
template <class T>
void TakePrice(const std::string& text, StarterPackType type, T& price) {
    if (auto number = ParseDouble(text, Culture::kEnUs))
        price = static_cast<T>(*number);
    else
        Log::Warning("Not Correct price format in {}", EnumName(type));
}

void Choose(int id, const Date& date) {
    App::SaveData().lastSelectedStarterPackOfferDate.SetValue(date);
    App::SaveData().lastSelectedStarterPackOfferId.SetValue(id);
}

}  // namespace

void StarterPacksController::ReadConfig() {
    Initialize(ParseConfigData::GetStarterPacksConfigData().starterPacksOffers);
}

void StarterPacksController::Initialize(::StarterPacksOffers offers) {
    // The stored data takes the moved value and offers_ a copy of it. Pointers that Chosen or Next
    // returned earlier must not be used after this.
    offers_ = kOffers->starterPacksOffers = std::move(offers);
    kOffers.Save();
    UpdateStarterPacksStoreData();
}

void StarterPacksController::Init() {
    offers_ = kOffers->starterPacksOffers;
    UpdateStarterPacksStoreData();
}

void StarterPacksController::Begin() {
    // The exchange returns the old value, so the event is sent by the first call alone.
    if (!std::exchange(isRunning_, true)) StartedPackChangedStateEvent();
}

void StarterPacksController::UpdateStarterPacksStoreData() const {
    for (const StarterPackData& pack : offers_->packs) {
        auto entry = GetPurchaseDataFromPack(pack);
        if (!entry) continue;
        TakePrice(pack.price, pack.type, entry->defaultPriceString);
        TakePrice(pack.newPrice, pack.type, entry->salePrice);
        entry->discount = pack.discount;
        // A discount of 30 percent becomes 0.3.
        entry->saleAmount = static_cast<float>(pack.discount) / 100;
        // Emptied first, so that nothing from an earlier configuration stays in the entry.
        entry->items = {};
        entry->itemsLocalization = {};
        for (const Award& award : pack.items) {
            entry->items[award.type] = award.count;
            entry->itemsLocalization[award.type] = award.localizedCount.value_or("");
        }
    }
    if (!offers_->packs.empty()) Models().store->OnUpdated();
}

std::shared_ptr<StorePurchaseData> StarterPacksController::GetPurchaseDataFromPack(const StarterPackData& pack) const {
    // The two enums are matched by the names of their values. A pack type without a namesake has
    // no store entry and can't be sold.
    auto type = ParseEnum<StorePurchaseType>(EnumName(pack.type));
    return type ? Models().store->GetDataByType(*type) : nullptr;
}

bool StarterPacksController::IsForThisPlayer() const {
    // Chosen and Next use offers_ without a test, and Next needs at least one pack, so this has to
    // be true before they are called.
    return isRunning_ && offers_ && !offers_->packs.empty() && !UserData::IsPaidUser() &&
           App::SaveData().maxDoneLevel.Value() >= offers_->availableFromLevel;
}

const StarterPackData* StarterPacksController::Chosen() const {
    const LocalSaveData& save = App::SaveData();
    auto chosen = std::ranges::find(offers_->packs, save.lastSelectedStarterPackOfferId.Value(), &StarterPackData::id);
    if (chosen == offers_->packs.end()) return nullptr;
    // This lookup can write to the save: a start that ServerTime rejects becomes now, and the
    // pack's time begins again.
    if (ServerTime::IsWrongStart(save.lastSelectedStarterPackOfferDate.Value())) Choose(chosen->id, ServerTime::Now());
    return &*chosen;
}

const StarterPackData* StarterPacksController::Next(const StarterPackData* chosen) const {
    // With ids 1, 2 and 5, after 2 comes 5, after 5 comes 1 again, and without a chosen pack it is
    // 1.
    auto next = std::ranges::upper_bound(offers_->packs, chosen ? chosen->id : kNone, {}, &StarterPackData::id);
    return next == offers_->packs.end() ? &offers_->packs.front() : &*next;
}

const StarterPackData* StarterPacksController::HasStarterPackOfferToShow() const {
    if (!IsForThisPlayer()) return nullptr;
    const StarterPackData* pack = Chosen();
    Date start = App::SaveData().lastSelectedStarterPackOfferDate.Value();
    // The next pack is due after the duration and the delay together: 24 hours and 12 make 36 from
    // the start. It doesn't depend on needShowStarterPack_, which only holds back the chosen one.
    if (!pack || ServerTime::Now() >= start + pack->duration + pack->delay)
        pack = Next(pack);
    else if (!needShowStarterPack_)
        return nullptr;
    return IsSold(pack) ? pack : nullptr;
}

std::optional<StarterPackData> StarterPacksController::TryGetCurrentOffer() const {
    const StarterPackData* chosen = IsForThisPlayer() ? Chosen() : nullptr;
    // A copy, which stays valid when a new configuration replaces offers_.
    return IsSold(chosen) && GetExpireTime(*chosen) > TimeSpan() ? std::optional(*chosen) : std::nullopt;
}

StarterPackDialog* StarterPacksController::ShowStarterPack(const StarterPackData& pack, bool popupOnLevelsMap) {
    needShowStarterPack_ = false;
    if (!GetPurchaseDataFromPack(pack)) return nullptr;
    // Only a change of pack saves a new start. Opening the running one again must not lengthen its
    // time.
    if (App::SaveData().lastSelectedStarterPackOfferId.Value() != pack.id) {
        Choose(pack.id, ServerTime::Now());
        StartedPackChangedStateEvent();
    }
    if (popupOnLevelsMap && Controllers().specialOffers->GetCurrentAwesomeDeal()) return nullptr;
    if (GetExpireTime(pack) <= TimeSpan()) {
        Choose(kNone, Date::Min());
        return nullptr;
    }
    auto* dialog = UIManager::OpenDialog<StarterPackDialog>();
    dialog->Initialize(pack);
    return dialog;
}

TimeSpan StarterPacksController::GetExpireTime(const StarterPackData& pack) const {
    // The start is that of the chosen pack, whichever pack is passed, so the answer is meaningful
    // only for that one. Past the end it is negative.
    return App::SaveData().lastSelectedStarterPackOfferDate.Value() + pack.duration - ServerTime::Now();
}

Date StarterPacksController::GetExpireDate(const StarterPackData& pack) const {
    const LocalSaveData& save = App::SaveData();
    bool isChosen = save.lastSelectedStarterPackOfferId.Value() == pack.id;
    return (isChosen ? save.lastSelectedStarterPackOfferDate.Value() : Clock::Now().Midnight()) + pack.duration;
}
