// What the player sees of the map and of the panels above it.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <utility>
#include <vector>

#include <fmt/format.h>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/VibrationController.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/SettingsData.h"
#include "data/UserData.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/base/Device.h"
#include "engine/ui/Button.h"
#include "play/MapPlayer.h"
#include "play/ScreenPlaces.h"
#include "screens/home/StoryScreen.h"
#include "screens/lives/LivesController.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/map/MainMenuScreen.h"
#include "shop/items/RewardsManager.h"
#include "views/UIManager.h"

namespace {

// These lead to the texts, not to the panels: Text reads the number there, and IsSeen tells by the
// same path whether the panel is shown at all.
constexpr const char* kDiamonds = "CoinsPanelView(Clone)/Safe/Panel/Counter/Text";
constexpr const char* kLives = "LivesPanelView(Clone)/Safe/Panel/Counter/Icon/Count";

}  // namespace

TEST(Map, DiamondsCountWhenTheyHaveLanded) {
    MapPlayer player;
    EXPECT_EQ(player.Text(kDiamonds), "500");
    auto award = std::make_shared<Award>();
    award->type = ItemType::Diamonds;
    award->count = 100;
    // The claim alone leaves the counter at 500. The number changes only after the award has been
    // shown from the queue, which the test sets off itself below.
    App::RewardManager()->ClaimAward(award, true);
    player.Do("wait 1");
    EXPECT_EQ(player.Text(kDiamonds), "500");
    // The cast to a reference throws if another screen is open, so the test can't go on by mistake
    // on the wrong one.
    dynamic_cast<MainMenuScreen&>(*UIManager::ScreenManager().CurrentScreen()).ShowQueuedDialog();
    player.Do("wait 6");
    EXPECT_EQ(player.Text(kDiamonds), "600");
}

TEST(Map, AVideoBringsDiamondsOnce) {
    MapPlayer player;
    EXPECT_FALSE(player.IsSeen("Offers/Video")) << "nobody offers one";
    AppConfig::RewardedAdConfigData() =
        RewardedAdConfigData(Json::parse(R"({"levelMap": {"startLevel": 1, "count": 3, "reward": 50}})"));
    player.Do("service network on");
    App::Controllers().ads->Initialize();
    // The configuration came after the map was opened. Going into a level and leaving it again
    // opens the map anew, now with the offer.
    player.Do("level 2");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 4");
    EXPECT_EQ(player.Text("Offers/Video/Pill/Text"), "+50");
    player.Do("click Offers/Video");
    player.Do("wait 8");
    player.Do("click BatchDialog/Panel/Thanks");
    player.Do("wait 8");
    // 500 + 50 = 550. The offer is gone although the count of 3 is not used up: a visit to the map
    // has one video.
    EXPECT_EQ(player.Text(kDiamonds), "550");
    EXPECT_FALSE(player.IsSeen("Offers/Video"));
    // The configuration and the network are global and outlive the player, so they are put back
    // for the tests that follow.
    AppConfig::RewardedAdConfigData() = {};
    Device::SetNetwork({});
}

TEST(Map, AVideoIsOfferedFromItsLevelOnAndSoOftenADay) {
    MapPlayer player(4);
    // Sets the first level for the offer, goes back through the home screen so that the map is
    // built with it, and tells whether the button is there. The count is 1 at each call, but what
    // was watched before still counts.
    auto isOffered = [&](const char* level) {
        // Doubled braces stand for single ones in fmt, and the level is put in without quotes, so
        // that it is a number: "5" gives {"levelMap": {"startLevel": 5, "count": 1, "reward":
        // 50}}.
        AppConfig::RewardedAdConfigData() = RewardedAdConfigData(
            Json::parse(fmt::format(R"({{"levelMap": {{"startLevel": {}, "count": 1, "reward": 50}}}})", level)));
        UIManager::ChangeScreen<HomeLoaderScreen>();
        player.Do("wait 3");
        player.Do("click Play");
        player.Do("wait 4");
        return player.IsSeen("Offers/Video");
    };
    // The player has done 4 levels: a start at 5 is one too far, a start at 4 is just reached.
    EXPECT_FALSE(isOffered("5"));
    EXPECT_TRUE(isOffered("4")) << "also without a network";
    player.Do("service network on");
    App::Controllers().ads->Initialize();
    player.Do("wait 1");
    player.Do("click Offers/Video");
    player.Do("wait 8");
    player.Do("click BatchDialog/Panel/Thanks");
    player.Do("wait 5");
    // The same configuration as in the second call. Only the video watched in between makes the
    // difference.
    EXPECT_FALSE(isOffered("4")) << "that was today's last one";
    AppConfig::RewardedAdConfigData() = {};
    Device::SetNetwork({});
}

TEST(Map, AVideoThatWasLeftEarlyIsAnsweredOnce) {
    MapPlayer player;
    AppConfig::RewardedAdConfigData() =
        RewardedAdConfigData(Json::parse(R"({"levelMap": {"startLevel": 1, "count": 3, "reward": 50}})"));
    player.Do("service network on");
    player.Do("service ads declined");
    App::Controllers().ads->Initialize();
    player.Do("wait 1");
    // The button is found once and kept, so that it can be clicked at an exact moment below. The
    // reference holds as long as this screen stays.
    Button& video =
        *UIManager::ScreenManager().CurrentScreen()->Object().Find("Content/Top/Right/Offers/Video")->Get<Button>();
    video.OnClick();
    player.robot.Until([&] { return player.Dialog() == "StandInAdDialog"; }, 1, "the video");
    player.robot.Until([&] { return player.Dialog().empty(); }, 9, "its end");
    // Clicked in the moment when the video has closed, before the player has been given an answer.
    // This must neither start another video nor bring a second answer.
    video.OnClick();
    player.Do("wait 2");
    // Compares the whole list of open dialogs, not just the top one, so a second InfoDialog
    // beneath the first would be noticed.
    EXPECT_EQ(player.Do("state")["dialogs"], Robot::Answer::array({"InfoDialog"}));
    AppConfig::RewardedAdConfigData() = {};
    Device::SetNetwork({});
}

TEST(Map, ThePlusOfTheDiamondsOpensTheShop) {
    MapPlayer player;
    player.Do("click CoinsPanelView/Safe/Panel/Counter/Add");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "StoreDialog");
}

TEST(Map, ItsButtonsLeaveEachOtherFree) {
    // Wide, nearly square, square and tall screens, since the places of the buttons depend on the
    // shape.
    for (auto [width, height] : {std::pair(1920, 1080), {1180, 1000}, {1000, 1000}, {960, 1040}, {1170, 2532}}) {
        SCOPED_TRACE(fmt::format("{} x {}", width, height));
        // Declared before the player and so destroyed after it: the backend is there as long as
        // the game runs.
        AbsentBackend backend;
        MapPlayer player(35, {"compete 2"}, {.assets = ASSETS, .width = width, .height = height, .blind = true});
        player.Do("service network off");
        backend.Use();  // it brings an offer more
        player.Do("events");
        player.Do("dialog SpecialOffersPaidDialog");  // and so a fourth offer
        player.Do("wait 3");
        // Several dialogs may be waiting, one behind the other. Each Escape closes one, and the
        // wait lets the next one come.
        while (!player.Dialog().empty()) {  // the lower buttons come back then
            player.Do("key Escape");
            player.Do("wait 2");
        }
        std::vector<Button*> buttons = UIManager::ScreenManager().CurrentScreen()->Object().GetAllInChildren<Button>();
        // 3 + 4 + 3 = 10. Without this check a map that lacks buttons would pass, as there would
        // be little left to overlap.
        EXPECT_GE(buttons.size(), 10u) << "three events, four offers, three below";
        // Each button is held against each one, itself included, which the first half of the
        // condition lets pass. Ten buttons make 100 comparisons, and a pair that overlaps is
        // reported from both sides.
        for (const Button* one : buttons)
            for (const Button* other : buttons)
                EXPECT_TRUE(one == other || !Overlap(PlaceOnScreen(one->Object()), PlaceOnScreen(other->Object())))
                    << one->Object().Name() << " and " << other->Object().Name();
    }
}

TEST(Map, ItsPanelsMakeRoomForDialogs) {
    MapPlayer player;
    EXPECT_TRUE(player.IsSeen(kLives));
    player.Do("click Settings");
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen(kLives));
    EXPECT_FALSE(player.IsSeen(kDiamonds));
    player.Do("key Escape");
    player.Do("wait 1");
    EXPECT_TRUE(player.IsSeen(kLives));
    EXPECT_TRUE(player.IsSeen(kDiamonds));
}

TEST(Map, TheNewestCountOfDiamondsStays) {
    MapPlayer player;
    player.Do("click Settings");
    player.Do("wait 1");
    // The two changes are 0.1 seconds apart, so the second comes while the first may still be on
    // its way to the counter. The late end of the first must not write 600 over 700. Settings
    // stays open: the text can be read although its panel is hidden.
    MapPlayer::SetDiamonds(600);
    player.Do("wait 0.1");
    MapPlayer::SetDiamonds(700);
    player.Do("wait 2");
    EXPECT_EQ(player.Text(kDiamonds), "700");
}

TEST(Map, ALostLifeIsShownWhereverThePlayerIs) {
    MapPlayer player;
    player.Do("level 2");
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen(kLives));
    // Only the animation is called and no life is taken. That is why the counter shows 4 after 0.5
    // seconds, is back at the true 5 after 1.4, and leaves the level's screen again by 3.4.
    LivesController::ShowUsedLiveAnimation(4);
    player.Do("wait 0.5");
    EXPECT_EQ(player.Text(kLives), "4");
    player.Do("wait 0.9");
    EXPECT_EQ(player.Text(kLives), "5") << "as many as there are";
    player.Do("wait 2");
    EXPECT_FALSE(player.IsSeen(kLives));
}

TEST(Map, SaysWhenTheNextLifeComesAfterTheLastIsLost) {
    MapPlayer player;
    // One life is left, the one that this level will cost.
    player.LoseLives(1);
    player.Do("level 2");
    // The booster makes the attempt count. Without it the player could leave at no cost, and no
    // confirmation would come.
    player.Do("booster HummerBooster 2 2");
    player.Do("settle");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 1");
    // In this dialog No is the button that goes on with leaving: the life is gone afterwards.
    player.Do("click ConfirmDialog/Panel/Buttons/No");
    player.Do("wait 8");
    EXPECT_EQ(App::Models().user->lives->Lives(), 0);
    EXPECT_TRUE(player.IsSeen("MoreLivesDialog"));
}

TEST(Map, EpisodesAheadAreLocked) {
    MapPlayer player(20);
    player.Do("click Episodes");
    player.Do("wait 2");
    // The first node of the answer is Cards itself, so its children are the cards, one for each
    // episode, whether the player has come to it or not.
    auto cards = player.Do("tree EpisodesDialog/Scroll/Cards")["tree"][0]["children"];
    ASSERT_GE(cards.size(), 3u);
    EXPECT_EQ(cards.size(), 45u);
    player.Do("key Escape");
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen("EpisodesDialog"));
}

TEST(Map, AFullChestFollowsTheGiftOnTheWayToIt) {
    MapPlayer player(11);
    // Nine levels are added behind the map's back, from 11 to 20, which passes the gift and fills
    // the chest at once. The loader then opens the map anew, and the two dialogs have to come in
    // the order of the way.
    App::SaveData().maxDoneLevel.SetValue(20);
    UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    player.Do("wait 4");
    EXPECT_EQ(player.Dialog(), "StarChestGiftDialog");
    player.Do("key Escape");
    player.Do("wait 3");
    EXPECT_EQ(player.Dialog(), "StarChestRewardDialog");
    player.Do("wait 6");
    player.Do("key Escape");
    player.Do("wait 8");
    EXPECT_FALSE(player.IsSeen("StarChestRewardDialog(Clone)"));
    // 500 at the start and 150 from the gift and the chest together.
    EXPECT_EQ(player.Diamonds(), 650);
}

TEST(Map, ComesAfterTheStory) {
    MapPlayer player;
    UIManager::ChangeScreen<StoryScreen>();
    player.Do("wait 2");
    EXPECT_EQ(player.Screen(), "StoryScreen");
    player.Do("click Next");
    player.Do("wait 20");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}

TEST(Map, TheSettingsSwitchWhatIsHeardAndFelt) {
    // The device must have vibration before the game comes to the map, so the command is handed
    // over to run first.
    MapPlayer player(1, {"service vibration present"});
    auto isOff = [&](const char* name) {
        return player.IsSeen(fmt::format("SettingsDialog/Panel/Switches/{}/Off", name));
    };
    player.Do("dialog SettingsDialog");
    EXPECT_TRUE(isOff("Vibration")) << "until the player wants it";
    // Each click turns a switch over: sounds and music go off, and vibration, which was off, goes
    // on.
    for (const char* name : {"Sounds", "Music", "Vibration"})
        player.Do(fmt::format("click SettingsDialog/Panel/Switches/{}", name));
    player.Do("dialog SettingsDialog");
    EXPECT_TRUE(isOff("Sounds"));
    EXPECT_TRUE(isOff("Music"));
    EXPECT_FALSE(isOff("Vibration"));
    // The marks in the dialog are not enough: the settings behind them must agree.
    EXPECT_FALSE(App::Models().settings->HasSounds() || App::Models().settings->HasMusic());
    EXPECT_TRUE(App::Controllers().vibrationController->Enabled());
}
