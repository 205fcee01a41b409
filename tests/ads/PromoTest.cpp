#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "ads/AdsController.h"
#include "ads/BannerAdChecker.h"
#include "ads/PromoImageShower.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "engine/base/Device.h"
#include "engine/base/Store.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Stage.h"

namespace {

struct FakeAds : AdsController {
    void ShowPromoInterstitial(const std::string& name) override { asked += "show " + name; }
    void OpenFSPromo(const std::string& name) override { asked += "open " + name; }
    std::string asked;
};

struct PromoStage : Stage {
    PromoStage() {
        Store::Open("");
        Device::SetNetwork(NetworkReach::Local);
        App::Controllers().ads = ads;
    }
    ~PromoStage() {
        Device::SetNetwork({});
        FrameLoop::ResetAll();
        Store::Close();
    }
    static void Promote(const std::string& name, bool hasInterstitial = true) {
        App::Models().remoteConfig->promo.games.push_back(
            {name, "example." + name, std::make_shared<Picture>(), hasInterstitial ? std::make_shared<Picture>() : nullptr});
    }
    PromoImageShower& Add(bool fillsTheScreen = false) {
        SceneObject& box = Box({}, {});
        box.SetActive(false);
        auto& promo = box.Add<PromoImageShower>();
        promo.GamePromoImage = box.Add<Image>();
        promo.PromoButton = box.Add<Button>();
        promo.IsFSPromo = fillsTheScreen;
        box.SetActive(true);
        return promo;
    }
    std::shared_ptr<FakeAds> ads = std::make_shared<FakeAds>();
};

}  // namespace

TEST(PromoImageShower, ShowsAGameThatHasPictures) {
    PromoStage stage;
    EXPECT_FALSE(stage.Add().Object().Active()) << "there is none";
    stage.Promote("Marbles", false);
    stage.Promote("Lanterns");
    PromoImageShower& promo = stage.Add();
    EXPECT_EQ(promo.GamePromoImage->picture, App::Models().remoteConfig->promo.games[1].promoImage);
    promo.PromoButton->Click();
    EXPECT_EQ(stage.ads->asked, "show Lanterns");
    Device::SetNetwork(NetworkReach::None);
    EXPECT_FALSE(stage.Add().Object().Active()) << "it would lead nowhere";
}

TEST(PromoImageShower, TheLargeOneIsGivenItsGame) {
    PromoStage stage;
    stage.Promote("Marbles", false);
    stage.Promote("Lanterns");
    PromoImageShower& promo = stage.Add(true);
    EXPECT_FALSE(promo.GamePromoImage->picture);
    promo.DefinedGameName = "Lanterns";
    promo.UpdateGamePromo();
    EXPECT_EQ(promo.GamePromoImage->picture, App::Models().remoteConfig->promo.games[1].interstitial);
    promo.SetActive(false);
    promo.PromoButton->Click();
    EXPECT_EQ(stage.ads->asked, "");
    promo.SetActive(true);
    promo.PromoButton->Click();
    EXPECT_EQ(stage.ads->asked, "open Lanterns");
    PromoImageShower& without = stage.Add(true);
    without.DefinedGameName = "Marbles";
    without.UpdateGamePromo();
    EXPECT_FALSE(without.Object().Active());
}

TEST(BannerAdChecker, WhoComesBackHasLeftTheAdvertisement) {
    PromoStage stage;
    stage.Box({}, {}).Add<BannerAdChecker>();
    stage.ads->isShowingFullscreenAd = true;
    Scene::NotifyPause(true);
    EXPECT_TRUE(stage.ads->isShowingFullscreenAd);
    Scene::NotifyPause(false);
    EXPECT_FALSE(stage.ads->isShowingFullscreenAd);
}
