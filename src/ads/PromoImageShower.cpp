/*
 * Fills an image with a promoted game's picture and turns a tap into the next step: from the small
 * picture to the full-screen promotion, from there to the store. The small one fetches its picture
 * on waking, while the full-screen one waits until its owner has set the name and called
 * UpdateGamePromo.
 */
#include "ads/PromoImageShower.h"

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "engine/base/Device.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

COMPONENT(PromoImageShower, Component)
    .Needs("GamePromoImage", &PromoImageShower::GamePromoImage)
    .Needs("PromoButton", &PromoImageShower::PromoButton)
    .Field("IsFSPromo", &PromoImageShower::IsFSPromo);

void PromoImageShower::OnWake() {
    PromoButton->OnClick.Add(this, [this] { OnClick(); });
    GamePromoImage->picture = nullptr;
    GamePromoImage->SetEnabled(false);  // it would be a white area
    if (IsFSPromo) return;
    UpdateGamePromo();
    if (Device::NetworkReachable() == NetworkReach::None) Object().SetActive(false);
}

void PromoImageShower::UpdateGamePromo() {
    const PromotedGames& promo = App::Models().remoteConfig->promo;
    // The picked name is stored, so that a tap leads to the same game that the picture shows.
    if (DefinedGameName.empty()) DefinedGameName = promo.GetRandomGameName();
    // A picture that is already there stays; a further call looks one up only if it is missing.
    if (!GamePromoImage->picture)
        GamePromoImage->picture =
            IsFSPromo ? promo.GetPromoInterstitial(DefinedGameName) : promo.GetPromoImage(DefinedGameName);
    bool hasPicture = GamePromoImage->picture != nullptr;
    GamePromoImage->SetEnabled(hasPicture);
    if (!hasPicture) Object().SetActive(false);
}

void PromoImageShower::OnClick() const {
    auto ads = App::Controllers().ads;
    if (!ads) return;
    if (IsFSPromo)
        ads->OpenFSPromo(DefinedGameName);
    else
        ads->ShowPromoInterstitial(DefinedGameName);
}

bool PromoImageShower::Active() const { return PromoButton->Enabled(); }
void PromoImageShower::SetActive(bool active) const { PromoButton->SetEnabled(active); }
