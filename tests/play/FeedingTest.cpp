// The feeding event, which only the robot switches on, as players will meet it.

#include <gmock/gmock.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "events/LiveEvents.h"
#include "events/feeding/FeedingFSMRunner.h"
#include "play/MapPlayer.h"

namespace {

// Levels done when the event may begin. With one fewer it stays away, as the last test checks.
constexpr int kAtStartLevel = 4;

// A player for whom the feeding event is switched on. The commands in before go to MapPlayer,
// whose constructor runs first, so what they set is there when the event starts.
struct LarksFriend : MapPlayer {
    explicit LarksFriend(std::initializer_list<const char*> before, int doneLevels = kAtStartLevel)
        : MapPlayer(doneLevels, before) {
        Do("feeding");
        Do("wait 2");
    }
    void OpenShop() {
        Do("click CoinsPanelView/Safe/Panel/Counter/Add");
        Do("wait 2");
    }
    void CloseShop() {
        Do("key Escape");
        Do("wait 1");
    }
    // Needs a ripe apple in an open shop. The Escape must come to nothing: afterwards the shop is
    // still open, or the FeedingDialog if this was the third apple.
    void Collect() {
        Do("click Ripe");
        Do("key Escape");  // not while the apple flies
        Do("wait 3");
    }
    // Needs the FeedingDialog on top. The waits cover the meal and, after the tap, the way back
    // until the meal is counted.
    void Feed() {
        Do("click FeedingDialog/Feed");
        Do("wait 5");
        Do("click FeedingDialog/Tap");
        Do("wait 4");
    }
    // For values that are numbers; the conversion to int throws on text.
    int Stored(const std::string& key) { return Do("get Feeding." + key)["value"]; }
    // Goes away for a second so that the game asks for its notifications, then looks for the one
    // whose text starts with "42 " and cuts off these three characters. Empty if there is none.
    std::string Reminder() {  // of the next apple
        Do("service notifications");
        Do("away 1");
        Robot::Answer answer = Do("service notifications");
        for (const std::string text : answer["asked"])
            if (text.starts_with("42 ")) return text.substr(3);
        return "";
    }
};

// A configuration whose intervals differ from those the event starts with, so that a timer shows
// which of the two is in force. The start level is the same, so the event goes on under it.
Json QuickSettings() {
    return {{"EventEnabled", true},   {"StartLevel", kAtStartLevel}, {"NextFoodPartInterval", 5},
            {"NextFoodInterval", 10}, {"TutorialEnabled", true},     {"Awards", Json::array()}};
}

}  // namespace

TEST(Feeding, TheLarkExplainsItAndEatsThreeApples) {
    LarksFriend player({"clock 2026-03-02T12:00:00Z", "set AppConfig.TipsEnabled 1"});
    player.Do("tutorial 1");
    player.Do("wait 2");
    EXPECT_EQ(player.Do("state")["dialogs"].size(), 2u) << "the shop, and what the lark says there";
    player.Do("tutorial");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "StoreDialog");
    EXPECT_EQ(player.Text("Feeding/Bowl/Count"), "1/3");
    EXPECT_FALSE(player.IsSeen("Ripe"));
    player.CloseShop();
    EXPECT_THAT(player.Reminder(), testing::HasSubstr("An apple"));
    // An hour is enough for the next apple of the same meal to ripen.
    player.Do("away 3600");
    player.Do("wait 1");
    EXPECT_TRUE(player.IsSeen("CoinsPanelView/Safe/Panel/Notice"));
    player.OpenShop();
    player.Collect();
    EXPECT_THAT(player.Reminder(), testing::HasSubstr("The last apple"));
    player.Do("away 3600");
    player.Do("wait 1");
    // The shop stayed open while the player was away, so the apple can be taken at once. It is the
    // third, and the lark's dialog opens by itself.
    player.Collect();
    ASSERT_EQ(player.Dialog(), "FeedingDialog");
    player.Feed();
    EXPECT_EQ(player.Text("Feeding/Bowl/Count"), "0/3");
    EXPECT_EQ(player.Text("Feeding/Bar/Text"), "1/5");
    // The longer wait after a meal has just begun. Only the start of the text is compared, since
    // the rest depends on how much time the steps above took.
    EXPECT_THAT(player.Text("Feeding/Timer/Text"), testing::StartsWith("Next apple: 11:59"));
    player.CloseShop();
    EXPECT_EQ(player.Dialog(), "");
}

// Each would be lost, or counted twice, if the lark went by what it explains.
TEST(Feeding, ApplesCountOnceHoweverTheExplanationEnds) {
    LarksFriend hasty({"set AppConfig.TipsEnabled 1"});
    hasty.Do("tutorial 1");
    hasty.Do("wait 2");
    hasty.Do("click Ripe");
    // Short enough that the apple is still on its way when the explanation is skipped.
    hasty.Do("wait 0.2");
    hasty.Do("click FeedingTipsDialog/Skip");
    hasty.Do("wait 2");
    EXPECT_EQ(hasty.Text("Feeding/Bowl/Count"), "1/3");
    hasty.Collect();
    EXPECT_EQ(hasty.Stored("CollectedFoodPart"), 2);

    // The bowl is full before the explanation begins. When it ends, the meal must be offered, or
    // these three apples would be stuck.
    LarksFriend experienced({"set AppConfig.TipsEnabled 1", "set Feeding.CollectedFoodPart 3"});
    experienced.Do("tutorial 1");
    experienced.Do("wait 2");
    experienced.Do("tutorial");
    experienced.Do("wait 1");
    EXPECT_EQ(experienced.Dialog(), "FeedingDialog");
}

TEST(Feeding, ApplesRipenUnderOtherDialogs) {
    // The clock starts at 12:00:00 and the apple is ripe at 12:01:00, so it can't be seen when the
    // shop opens. It ripens during the 60 seconds in which other dialogs cover the shop.
    LarksFriend player({"clock 2026-03-02T12:00:00Z", "service shop declined", "set Feeding.TutorialPassed 1",
                        "set Feeding.NextFoodPartReady \"20260302120100\""});
    player.OpenShop();
    EXPECT_FALSE(player.IsSeen("Ripe"));
    player.Do("click Diamonds/1/Buy");
    player.Do("wait 60");
    // Three dialogs are open and two get closed, which leaves the shop.
    for (int open = 3; open > 1; --open) player.CloseShop();  // the payment, and what became of it
    ASSERT_EQ(player.Dialog(), "StoreDialog");
    player.Collect();
    EXPECT_EQ(player.Text("Feeding/Bowl/Count"), "1/3");
}

TEST(Feeding, AClockThatIsSetBackTakesTheAppleBack) {
    // The apple was ripe at 11:00 and the clock goes back to 10:00, once while it hangs there and
    // once while it is already flying. In neither case may it reach the bowl.
    for (const char* doing : {"wait 1", "click Ripe"}) {
        LarksFriend player({"clock 2026-03-02T12:00:00Z", "set Feeding.TutorialPassed 1",
                            "set Feeding.NextFoodPartReady \"20260302110000\""});
        player.OpenShop();
        player.Do(doing);
        player.Do("clock 2026-03-02T10:00:00Z");
        player.Do("wait 2");
        EXPECT_FALSE(player.IsSeen("Ripe")) << doing;
        EXPECT_EQ(player.Text("Feeding/Bowl/Count"), "0/3") << doing;
        // Shows that the shop can still be closed, so an interrupted flight doesn't leave it
        // locked.
        player.CloseShop();
        EXPECT_EQ(player.Dialog(), "") << doing;
    }
}

TEST(Feeding, TheShopRestsWhileAnAppleFlies) {
    LarksFriend player({"set Feeding.TutorialPassed 1"});
    player.OpenShop();
    player.Do("click Ripe");
    // Pressed without a wait after the click on the apple. If one of them worked, the shop would
    // be gone or another dialog would lie over it.
    for (const char* button : {"More", "Common/1/Buy", "StoreDialog/Panel/Close"})
        player.Do("click " + std::string(button));
    player.Do("wait 2");
    EXPECT_EQ(player.Dialog(), "StoreDialog");
    EXPECT_EQ(player.Text("Feeding/Bowl/Count"), "1/3");
}

TEST(Feeding, FindsItsPlaceInAShopThatIsOpen) {
    // A plain MapPlayer, because here the shop must be open before the event is switched on.
    MapPlayer player(kAtStartLevel, {"set Feeding.TutorialPassed 1"});
    player.Do("click CoinsPanelView/Safe/Panel/Counter/Add");
    player.Do("wait 2");
    EXPECT_TRUE(player.IsSeen("Common/2"));
    player.Do("feeding");
    player.Do("wait 1");
    EXPECT_TRUE(player.IsSeen("Common/Feeding"));
    EXPECT_FALSE(player.IsSeen("Common/2")) << "there is room for one pack";
    player.Do("click More");
    player.Do("wait 3");
    // The event looks for its place once more, now that the shop shows the full list, and must not
    // squeeze in.
    player.Do("feeding");
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen("Common/Feeding")) << "all packs are shown";
}

TEST(Feeding, TheFifthMealBringsTheNextGift) {
    // One apple short of a full bowl, one meal short of a gift, and at the last gift of the row: a
    // single apple sets off all three.
    LarksFriend player({"set Feeding.TutorialPassed 1", "set Feeding.CollectedFoodPart 2",
                        "set Feeding.FeedingNumber 4", "set Feeding.RewardNumber 2"});
    player.OpenShop();
    player.Collect();
    player.Feed();
    EXPECT_EQ(player.Do("state")["dialogs"], Robot::Answer::array({"FeedingGiftDialog"}));
    // Both counters have moved on while the gift is still unopened. The meals start from 0 again,
    // and the rewards go from 2 back to 0.
    EXPECT_EQ(player.Stored("FeedingNumber"), 0);
    EXPECT_EQ(player.Stored("RewardNumber"), 0) << "that was the last one";
    player.Do("wait 3");
    player.Do("click Tap");
    player.Do("wait 6");
    EXPECT_EQ(player.Diamonds(), 700);
    player.OpenShop();
    EXPECT_EQ(player.Text("Feeding/Bar/Text"), "0/5");
}

TEST(Feeding, WhoLeavesDuringAMealFindsItAgain) {
    LarksFriend player({"set Feeding.TutorialPassed 1", "set Feeding.CollectedFoodPart 2"});
    player.OpenShop();
    player.Collect();
    player.Do("click FeedingDialog/Feed");
    // Right after the click, so the meal has begun but not ended.
    player.Do("quit");
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 4");
    // The event has to be switched on again after the restart. The meal is then offered once more
    // and counts once, not twice.
    player.Do("feeding");
    player.OpenShop();
    player.Feed();
    EXPECT_EQ(player.Stored("FeedingNumber"), 1);
}

TEST(Feeding, GoesByANewConfigurationAtOnceAndKeepsWhatWasCollected) {
    LarksFriend player({"set Feeding.TutorialPassed 1", "set Feeding.CollectedFoodPart 1"});
    Json entry = QuickSettings();
    LiveEvents::Get<FeedingFSMRunner>().ParseConfig(&entry);
    player.Do("wait 1");
    player.OpenShop();
    player.Collect();
    EXPECT_EQ(player.Text("Feeding/Bowl/Count"), "2/3");
    // The new interval of 5 applies from this apple on, and a little of it has already run off.
    // The apple from before the change is still in the bowl: 1 and 1 make 2.
    EXPECT_THAT(player.Text("Feeding/Timer/Text"), testing::StartsWith("Next apple: 04:5"));
    entry["EventEnabled"] = false;
    LiveEvents::Get<FeedingFSMRunner>().ParseConfig(&entry);
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen("Feeding/Bowl"));
    EXPECT_TRUE(player.IsSeen("Common/2")) << "its room is free again";
}

TEST(Feeding, ANewConfigurationWaitsUntilTheLarkHasFinished) {
    const Json entry = QuickSettings();
    LarksFriend learning({"set AppConfig.TipsEnabled 1"});
    // Arrives before the explanation starts, which must nevertheless get as far as the apples.
    LiveEvents::Get<FeedingFSMRunner>().ParseConfig(&entry);
    learning.Do("tutorial 1");
    learning.Do("wait 2");
    EXPECT_EQ(learning.Dialog(), "FeedingTipsDialog") << "the apples' turn";

    LarksFriend player({"set Feeding.TutorialPassed 1", "set Feeding.CollectedFoodPart 3"});
    player.OpenShop();
    // The FeedingDialog is open at this moment. The meal has to end as usual and be counted under
    // the new settings.
    LiveEvents::Get<FeedingFSMRunner>().ParseConfig(&entry);
    player.Feed();
    EXPECT_EQ(player.Dialog(), "StoreDialog");
    EXPECT_EQ(player.Stored("FeedingNumber"), 1);
}

TEST(Feeding, BeginsAnewWithThePlayer) {
    LarksFriend player({"set Feeding.TutorialPassed 1", "set Feeding.FeedingNumber 3", "set Feeding.RewardNumber 1"});
    App::Controllers().clearProgress->OnClearedProgressData();
    EXPECT_EQ(player.Stored("FeedingNumber"), 0);
    EXPECT_EQ(player.Stored("RewardNumber"), 0);
}

TEST(Feeding, AMealOfThePlayerBeforeDoesNotCount) {
    LarksFriend player(
        {"set Feeding.TutorialPassed 1", "set Feeding.CollectedFoodPart 3", "set Feeding.FeedingNumber 2"});
    player.OpenShop();
    player.Do("click FeedingDialog/Feed");
    player.Do("wait 5");
    player.Do("click FeedingDialog/Tap");
    // Half of what Feed waits here: the shop is back, but the meal is still on its way to being
    // counted. With the 3 seconds after the clearing, the time at which it would count has passed,
    // and the new player must still have 0.
    player.Do("wait 2");
    ASSERT_EQ(player.Dialog(), "StoreDialog");
    App::Controllers().clearProgress->OnClearedProgressData();
    player.Do("wait 3");
    EXPECT_EQ(player.Stored("FeedingNumber"), 0);
}

TEST(Feeding, IsOffUnlessSomebodySwitchesItOn) {
    MapPlayer player(kAtStartLevel);
    player.Do("dialog StoreDialog");
    EXPECT_FALSE(player.IsSeen("Feeding/Bowl"));
}

TEST(Feeding, WaitsForItsLevelAndForSettingsThatCanBeRead) {
    // Each case has just one thing wrong: too few levels with settings that can be read, or enough
    // levels with JSON that breaks off. So each condition is shown to be enough by itself.
    struct {
        int doneLevels;
        const char* config;
    } cases[] = {{kAtStartLevel - 1, R"(set Feeding.Config "{}")"}, {kAtStartLevel, R"(set Feeding.Config "{")"}};
    for (const auto& [doneLevels, config] : cases) {
        LarksFriend player({config}, doneLevels);
        player.OpenShop();
        EXPECT_FALSE(player.IsSeen("Feeding/Bowl")) << config;
    }
}
