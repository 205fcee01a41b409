/*
 * Decides what stands in the offers column and puts dialogs for new offers into the map's queue.
 * Events heard between OnEnable and OnDisable, the start and a watched video lead to
 * UpdateButtons, which works out the whole column anew. Two icons serve three kinds of offer: the
 * awesome deal has its own, while a starter pack and a special offer share the other. Starter pack
 * dialogs don't wait for an event: OnFrame asks for a pack that is due.
 */
#include "screens/map/SpecialOffersContainer.h"

#include <cmath>
#include <utility>

#include "ads/AdsController.h"
#include "ads/RewardedVideo.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "data/config/IAPSaleData.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "screens/map/SpecialOfferIcon.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/offers/SpecialOffersData.h"
#include "shop/offers/StarterPackDialog.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/StoreController.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

COMPONENT(SpecialOffersContainer, Component)
    .Needs("awesomeDealIcon", &SpecialOffersContainer::awesomeDealIcon)
    .Needs("starterPackIcon", &SpecialOffersContainer::starterPackIcon)
    .Needs("rewardedAdsButton", &SpecialOffersContainer::rewardedAdsButton)
    .Needs("rewardText", &SpecialOffersContainer::rewardText);

void SpecialOffersContainer::OnEnable() {
    const AppControllers& controllers = App::Controllers();
    auto update = [this](const auto&...) { UpdateButtons(); };
    whileOn_ += App::Models().user->UserIsPaidChanged.Add(this, update);
    whileOn_ += controllers.starterPacksController->StartedPackChangedStateEvent.Add(this, update);
    whileOn_ += controllers.iapDataController->OnOfferChanged.Add(this, update);
    whileOn_ += controllers.store->PurchaseSucceedEvent.Add(this, update);
    whileOn_ += App::Models().specialOffers->OnAwesomeDealAvailabilityChanged.Add(this, [this](bool isAvailable) {
        UpdateButtons();
        if (isAvailable) AwesomeDealHasBegun();
    });
}

void SpecialOffersContainer::AwesomeDealHasBegun() {
    const AppControllers& controllers = App::Controllers();
    if (controllers.specialOffers->AwesomeDealWasShown()) return;
    controllers.mainMenuDialogsQueue->Add<AwesomeDealDialog>(
        [offers = controllers.specialOffers] { return offers->ShowAwesomeDealDialog({}, false); });
}

// A starter pack pops up as soon as it is due. One that another offer has pushed out of the queue comes again only when
// the player comes here the next time.
void SpecialOffersContainer::OnFrame() {
    // Left before queuedPack_ is touched, so a pack that falls due under a dialog is queued after
    // it closes.
    if (UIManager::DialogManager().DialogsShown()) return;
    auto packs = App::Controllers().starterPacksController;
    const StarterPackData* pack = packs->HasStarterPackOfferToShow();
    // The exchange stores the id and compares the former one: for pack 7, the first frame finds -1
    // and queues it, the next finds 7 and stops. When no pack is due the id is kept, so the same
    // pack isn't queued twice in a row.
    if (!pack || std::exchange(queuedPack_, pack->id) == pack->id) return;
    App::Controllers().mainMenuDialogsQueue->Add<StarterPackDialog>([packs]() -> StarterPackDialog* {
        const StarterPackData* due = packs->HasStarterPackOfferToShow();  // who has paid meanwhile gets none
        if (!due) return nullptr;
        App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::LEVEL_MAP;
        return packs->ShowStarterPack(StarterPackData(*due), true);
    });
}

void SpecialOffersContainer::UpdateButtons() const {
    bool hasVideo = !rewardedVideoWatched_ && AdsController::IsRewardedAdOffered(RewardedAd::LevelMap);
    rewardedAdsButton->SetActive(hasVideo);
    if (hasVideo) rewardText->text = "+" + std::to_string(RewardedVideo::Reward(RewardedAd::LevelMap));
    UpdateAwesomeDeal();
    // The order counts: the special offer is tried when there is no starter pack to show, as both
    // fill the same icon. A call that returns true has already filled it and switched it on.
    if (!ShowStarterPack() && !ShowSpecialOffer()) starterPackIcon->Object().SetActive(false);
}

void SpecialOffersContainer::UpdateAwesomeDeal() const {
    auto offers = App::Controllers().specialOffers;
    auto deal = offers->GetCurrentAwesomeDeal();
    if (!deal) return awesomeDealIcon->Object().SetActive(false);
    // The icon takes whole percents: a discount of 49.6 becomes 50 and reads -50%.
    awesomeDealIcon->SetData(
        deal->endDate, static_cast<int>(std::lround(deal->discount)),
        [offers] { offers->ShowPreferredSpecialOffer({}, false); }, true);
}

// It gives way to the awesome deal.
bool SpecialOffersContainer::ShowStarterPack() const {
    auto packs = App::Controllers().starterPacksController;
    auto pack = packs->TryGetCurrentOffer();
    if (!pack || App::Models().specialOffers->AwesomeDealAvailableForUser()) return false;
    // Holds its own copy of the pack, so that a later tap opens the one that the icon was filled
    // with.
    auto open = [packs, pack = *pack] {
        App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::LEVEL_MAP;
        packs->ShowStarterPack(pack, false);
    };
    // This end date is compared with ServerTime::Now, those of the other offers with UtcNow.
    starterPackIcon->SetData(packs->GetExpireDate(*pack), pack->discount, open, false);
    return true;
}

bool SpecialOffersContainer::ShowSpecialOffer() const {
    auto offers = App::Controllers().iapDataController;
    const auto& offer = offers->ActiveSpecialOffer().offer;
    if (!offer || !offers->SpecialOffersData()) return false;
    starterPackIcon->SetData(offers->OfferEnd(), offer->discount, [offers] { offers->ShowSpecialOfferDialog(); }, true);
    return true;
}

void SpecialOffersContainer::RewardedVideoWatched() {
    // Nothing here sets it back, so the button stays away for the life of this component.
    rewardedVideoWatched_ = true;
    UpdateButtons();
}
