/*
 * Decides which offer the shop displays and keeps the place hidden when there is none. Show makes
 * the whole decision: it tries the starter pack first, and only without one the running special
 * offer, whose view is chosen by the look of the pack. It runs on waking, after each purchase and,
 * if something was on offer, when the store has initialized. Between those calls OnFrame only
 * watches whether the views have switched themselves off.
 */
#include "shop/offers/SpecialOffers.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/NoPaidStartPackOfferItem.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/SpecialOfferItem.h"
#include "shop/store/StoreController.h"

COMPONENT(SpecialOffers, Component)
    .Needs("starterPack", &SpecialOffers::starterPack)
    .Needs("paidSpecialOffers", &SpecialOffers::paidSpecialOffers);

void SpecialOffers::OnWake() {
    StoreController& store = *App::Controllers().store;
    // Whatever was bought may end an offer or bring another, so the choice is made anew.
    store.PurchaseSucceedEvent.Add(this, [this](const std::string&) { Show(); });
    store.InitializeSuccess.Add(this, [this] {  // with other prices, perhaps
        if (hasAnySpecial_) Show();
    });
    Show();
}

// Offers hide themselves when their time is over.
void SpecialOffers::OnFrame() {
    auto isShown = [](const auto& view) { return view->Object().ActiveSelf(); };
    // The starter pack and all the paid views must be inactive before the place goes; one that is
    // still active keeps it.
    if (!isShown(starterPack) && std::ranges::none_of(paidSpecialOffers, isShown)) Object().SetActive(false);
}

void SpecialOffers::Show() {
    bool hasStarterPack = ShowStarterPack();
    starterPack->Object().SetActive(hasStarterPack);
    // All paid views go off first, because ShowSpecialOffer only switches one on and the former
    // offer may have had another look.
    for (const Ref<SpecialOfferItem>& item : paidSpecialOffers) item->Object().SetActive(false);
    // The order gives the starter pack precedence: when it is there, ShowSpecialOffer isn't
    // called. The flag keeps what this call found, even after OnFrame has hidden the place.
    hasAnySpecial_ = hasStarterPack || ShowSpecialOffer();
    Object().SetActive(hasAnySpecial_);
}

bool SpecialOffers::ShowStarterPack() const {
    auto pack = App::Controllers().starterPacksController->TryGetCurrentOffer();
    if (pack) starterPack->Initialize(*pack);
    return pack.has_value();
}

bool SpecialOffers::ShowSpecialOffer() const {
    const auto& offer = App::Controllers().iapDataController->ActiveSpecialOffer().offer;
    // An offer whose product the catalogue doesn't know counts as no offer.
    auto entry = offer ? App::Models().store->GetDataById(offer->product) : nullptr;
    if (!entry) return false;
    auto item = std::ranges::find(paidSpecialOffers, offer->packType, [](const auto& view) { return view->packType; });
    // An offer also needs a view for its look; without one nothing is shown.
    if (item == paidSpecialOffers.end()) return false;
    (*item)->Object().SetActive(true);
    (*item)->Init(entry, *offer);
    return true;
}
