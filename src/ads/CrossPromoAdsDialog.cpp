/*
 * Shows one promoted game over the whole screen, marks this in AdsController until hiding begins,
 * and logs an impression if the game has an id. Closing and tapping are locked together for the
 * first 1.5 real seconds by a routine that OnInitialize starts.
 */
#include "ads/CrossPromoAdsDialog.h"

#include <algorithm>

#include "ads/AdsController.h"
#include "ads/PromoImageShower.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(CrossPromoAdsDialog, BaseDialog)
    .Needs("closePromoButton", &CrossPromoAdsDialog::closePromoButton)
    .Needs("promoShower", &CrossPromoAdsDialog::promoShower);

void CrossPromoAdsDialog::OnInitialize() {
    AddController(*closePromoButton, [this] { Close(); });
    promoShower->DefinedGameName = contextData;
    promoShower->UpdateGamePromo();
    App::Controllers().ads->isShowingFullscreenAd = true;
    Start(AllowToClose());
    const auto& games = App::Models().remoteConfig->promo.games;
    // UpdateGamePromo has replaced an empty name by the one it picked, so this search has to come
    // after it to find the right game.
    auto shown = std::ranges::find(games, promoShower->DefinedGameName, &PromotedGame::name);
    if (shown != games.end() && !shown->id.empty()) App::Controllers().statisticController->LogImpression(shown->id);
}

Routine CrossPromoAdsDialog::AllowToClose() {
    SetCloseAvailable(false);
    co_yield RealSeconds{BUTTONS_ACTIVATE_DELAY};
    SetCloseAvailable(true);
}

void CrossPromoAdsDialog::SetCloseAvailable(bool available) {
    closeAvailable_ = available;
    closePromoButton->SetEnabled(available);
    promoShower->SetActive(available);
}

void CrossPromoAdsDialog::Close() {
    // The back button comes here too and isn't stopped by a disabled close button, hence the
    // check.
    if (closeAvailable_) DataContextDialog::Close();
}

void CrossPromoAdsDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    App::Controllers().ads->isShowingFullscreenAd = false;
}
