/*
 * Checks which of the configured games is promoted, where a tap on its picture leads, and when a
 * full-screen ad counts as left. A test fills the promo list of the remote configuration with
 * Promote and then calls Add, since the shower decides on waking whether it has a game to show and
 * switches its object off if not. The store address is caught by a replaced device opener.
 */
#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "AdsGame.h"
#include "ads/BannerAdChecker.h"
#include "ads/CrossPromoAdsDialog.h"
#include "ads/PromoImageShower.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "views/UIManager.h"

namespace {

struct PromoGame : AdsGame {
    static void Promote(const std::string& name, bool hasInterstitial = true) {
        PromotedGame game{.name = name, .id = name + ".id", .promoImage = std::make_shared<Picture>()};
        if (hasInterstitial) game.interstitial = std::make_shared<Picture>();
        App::Models().remoteConfig->promo.games.push_back(game);
    }
    // The box is off while the fields are set, so the shower wakes with its image and button in
    // place.
    PromoImageShower& Add() {
        SceneObject& box = Box({}, {});
        box.SetActive(false);
        auto& promo = box.Add<PromoImageShower>();
        promo.GamePromoImage = box.Add<Image>();
        promo.PromoButton = box.Add<Button>();
        box.SetActive(true);
        return promo;
    }
};

}  // namespace

TEST(PromoImageShower, ShowsAGameThatHasPictures) {
    PromoGame game;
    EXPECT_FALSE(game.Add().Object().Active()) << "there is none";
    game.Promote("Marbles", false);
    game.Promote("Lanterns");
    PromoImageShower& promo = game.Add();
    // Marbles, at index 0, has no interstitial and is passed over, so the picture is that of index
    // 1.
    EXPECT_EQ(promo.GamePromoImage->picture, App::Models().remoteConfig->promo.games[1].promoImage);
    Device::SetNetwork(NetworkReach::None);
    EXPECT_FALSE(game.Add().Object().Active()) << "it would lead nowhere";
}

TEST(PromoImageShower, LeadsToTheGameInTheStore) {
    PromoGame game;
    std::string opened;
    Device::SetOpener([&](const std::string& address) {
        opened = address;
        return true;
    });
    game.Promote("Marbles", false);
    game.Promote("Lanterns");
    EXPECT_FALSE(game.ads.ShowPromoInterstitial("Marbles")) << "it would be an empty screen";
    game.Add().PromoButton->Click();
    auto* dialog = dynamic_cast<CrossPromoAdsDialog*>(UIManager::DialogManager().TopDialog());
    ASSERT_TRUE(dialog);
    Button& picture = *dialog->promoShower->PromoButton;
    // The first tap and the Close come one second after the dialog opened and do nothing. After
    // the next Pass, two seconds in, the same tap opens the store.
    game.Pass(1);
    picture.Click();
    dialog->Close();
    EXPECT_FALSE(dialog->IsClosing() || !opened.empty()) << "nobody taps so early on purpose";
    game.Pass(1);
    picture.Click();
    EXPECT_EQ(opened, "market://details?id=Lanterns.id");
    game.Pass(1);
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
    // The opener holds a reference to the local string, so it has to go before the test returns.
    Device::SetOpener({});
}

TEST(BannerAdChecker, WhoComesBackHasLeftTheAdvertisement) {
    PromoGame game;
    game.Box({}, {}).Add<BannerAdChecker>();
    game.ads.isShowingFullscreenAd = true;
    Scene::NotifyPause(true);
    EXPECT_TRUE(game.ads.isShowingFullscreenAd);
    Scene::NotifyPause(false);
    EXPECT_FALSE(game.ads.isShowingFullscreenAd);
}
