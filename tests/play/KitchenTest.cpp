// The kitchen event, from its welcome on the map to the lighthouse.

#include <gmock/gmock.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "play/LevelPlayer.h"

namespace {

// Plays the kitchen event by clicks and commands and checks both what is shown and the model
// behind it. Cook brings a player to the map; from its welcome Enter leads into the kitchen, Begin
// starts a level, and Win or Lose ends it. Progress lives in the KitchenModel that LiveEvents
// hands out: currentLevel goes from 1 to 5 and stands at 6 once all are won, and lifeCounter holds
// up to three hats. Time is moved with "clock" and "away", which is how the event closes, returns
// and gives hats back.
constexpr const char* kTuesday = "clock 2026-03-03T12:00:00Z";  // the game's own configuration opens it until Friday
// The other offers and events are null, so that their dialogs don't stand where the tests expect
// those of the kitchen.
constexpr const char* kOnlyKitchen = "config " ASSETS R"(/Data/configuration.json {"EventXmasLightsConfig": null,
    "EventLevelUpConfig": null, "EventIceSculptureConfig": null, "EventGoldenPotConfig": null, "AwesomeDealConfig": null,
    "starterPacksOffers": null})";
// 3600 seconds and 5 more, so that a timer that began at one hour has surely run out.
constexpr int kMoreThanAnHour = 3605;

// A player on the map, in a game with ten levels of the kitchen.
struct Cook : LevelPlayer {
    // The clock comes before the configuration, so the event is judged by that Tuesday. A list
    // given for "before" replaces the default one, and with it the step that skips the lessons.
    // Tests that lose ask for 9 hearts; the single swap of Win() is enough for 3.
    explicit Cook(int hearts = 3, std::initializer_list<const char*> before = {"set Kitchen.TutorialStep 4"})
        : LevelPlayer(10, hearts) {
        Do(kTuesday);
        Do("set Data.MaxDoneLevel 30");
        for (const char* command : before) Do(command);
        Do(kOnlyKitchen);
        Do("wait 1");
        Do("click HomeScreen/Buttons/Play");
        Do("wait 5");
    }
    // Needs the welcome dialog on top, as the constructor leaves it.
    void Enter() {
        Do("click KitchenWelcomeDialog/Panel/Play");
        ComeToKitchen();
    }
    void ComeToKitchen() {
        AwaitScreen("KitchenScreen");
        Do("wait 5");
    }
    void Begin() {
        Do("click KitchenScreen/Content/Play/Comes/Button");
        Do("wait 1");
        Play();
    }
    void Play() {
        Do("click KitchenPreLevelDialog/Panel/Play");
        // After a loss the old level can still be on the screen, so its name alone would be true
        // too early. Only a level with no move spent is the new one.
        robot.Until([&] { return Screen() == "LocationScreen" && Level()["spent"] == 0; }, 9, "the level");
        Do("wait 3");
    }
    // Until the kitchen begins to show it.
    void Win() {
        Begin();
        Do("swap 2 1 2 0");
        robot.Until([&] { return Dialog() == "KitchenCompleteLevelDialog"; }, 30, "the win");
        Do("wait 2");
        Do("click KitchenCompleteLevelDialog/Panel/Next");
        AwaitScreen("KitchenScreen");
        // Short on purpose: the cake is still growing when this returns. Whoever needs it finished
        // waits longer, as FiveWinsBakeTheLighthouseOnce does.
        Do("wait 1");
    }
    // The level is played already.
    void Lose() {
        // Plays on to the end of the moves and checks that this was a loss. The dialog that
        // follows offers the next try, or the way back if no hat is left.
        EXPECT_EQ(Do("play")["result"], "lost");
        AwaitDialog("KitchenPreLevelDialog");
    }
    void LoseAll() {
        Begin();
        for (int hats = 3; hats > 0; --hats) {
            // Begin() has opened the first level already, so three losses need only two calls of
            // Play().
            if (hats < 3) Play();
            Lose();
        }
        // The same button that gave another try leads back to the kitchen once the third hat is
        // gone.
        Do("click KitchenPreLevelDialog/Panel/Play");
        ComeToKitchen();
    }
    bool IsSeenOnMap() { return IsSeen("Events/Kitchen"); }
    static KitchenModel& Model() { return LiveEvents::Get<KitchenEventRunner>().kitchenModel; }
    static int Hats() { return Model().lifeCounter.Value(); }
    static int NextLevel() { return Model().currentLevel.Value(); }
};

}  // namespace

TEST(Kitchen, TheLarkLeadsToTheFirstLevel) {
    // The list leaves out the tutorial step of the default, so the lessons are still to come.
    Cook cook(3, {"set AppConfig.TipsEnabled 1"});
    cook.Enter();
    EXPECT_EQ(cook.Dialog(), "KitchenUITipsDialog");
    // One command finishes one lesson; after the third the dialog of the first level must open by
    // itself.
    for (int lesson = 1; lesson <= 3; ++lesson) {
        cook.Do("tutorial");
        cook.Do("wait 2");
    }
    EXPECT_EQ(cook.Dialog(), "KitchenPreLevelDialog");
    cook.Do("key Escape");
    cook.Do("wait 1");
    EXPECT_EQ(cook.Dialog(), "");
}

TEST(Kitchen, FiveWinsBakeTheLighthouseOnce) {
    Cook cook;
    cook.Enter();
    int diamonds = Cook::Diamonds();
    for (int level = 1; level <= 5; ++level) {
        // Dishes count from 0 and levels from 1: before the win of level 1 it is dish 0, before
        // that of level 5 dish 4.
        EXPECT_TRUE(cook.IsSeen("Galley/Dish/" + std::to_string(level - 1)));
        cook.Win();
        cook.Do("wait 5");
    }
    ASSERT_EQ(cook.Dialog(), "KitchenRewardDialog");
    cook.Do("wait 5");
    cook.Do("click Tap");
    cook.Do("wait 9");
    EXPECT_EQ(cook.Screen(), "MainMenuScreen");
    // Exactly 300 more, although five levels were won: the gift belongs to the whole, not to each
    // level.
    EXPECT_EQ(Cook::Diamonds(), diamonds + 300);
    EXPECT_FALSE(cook.IsSeenOnMap()) << "it rests until next week";
    // Seven days of 86400 seconds, so it is Tuesday noon again and the event is open.
    cook.Do("away 604800");
    cook.Do("wait 3");
    ASSERT_EQ(cook.Dialog(), "KitchenWelcomeDialog");
    cook.Enter();
    EXPECT_TRUE(cook.IsSeen("Galley/Dish/0"));
}

TEST(Kitchen, TheGiftComesAlsoToThoseWhoReturnTooLate) {
    Cook cook;
    cook.Do("click KitchenWelcomeDialog/Panel/Close");
    cook.Do("wait 2");
    int diamonds = Cook::Diamonds();
    // One past the fifth level: everything is won, but the gift hasn't been fetched. The player is
    // away while the event ends.
    Cook::Model().currentLevel.SetValue(6);
    cook.Do("away 604800");
    cook.Do("wait 5");
    ASSERT_EQ(cook.Dialog(), "KitchenRewardDialog");
    cook.Do("wait 5");
    cook.Do("click Tap");
    cook.Do("wait 5");
    EXPECT_EQ(Cook::Diamonds(), diamonds + 300);
    EXPECT_EQ(cook.Dialog(), "KitchenWelcomeDialog") << "the next one runs";
    // The old progress must not go over into the new event, or its gift would be due at once.
    EXPECT_EQ(Cook::NextLevel(), 1);
}

TEST(Kitchen, NobodyHasToWatchTheCakeGrow) {
    Cook cook;
    cook.Enter();
    cook.Win();
    // Win() returns while the cake grows, so this click falls into the middle of it and must still
    // open the next level.
    cook.Do("click KitchenScreen/Content/Play/Comes/Button");
    cook.Do("wait 1");
    EXPECT_EQ(cook.Dialog(), "KitchenPreLevelDialog");
    // Win() below clicks the button of the kitchen itself, which needs this dialog out of the way.
    cook.Do("key Escape");
    cook.Do("wait 1");
    EXPECT_TRUE(cook.IsSeen("Galley/Dish/1"));
    cook.Win();
    // This time the growing is cut short by leaving, which must lead to the map.
    cook.Do("key Escape");
    cook.Do("wait 5");
    EXPECT_EQ(cook.Screen(), "MainMenuScreen");
    EXPECT_TRUE(cook.IsSeenOnMap());
}

TEST(Kitchen, AWinCountsAsSoonAsItsGoalsAreMet) {
    Cook cook;
    cook.Enter();
    cook.Begin();
    cook.Do("swap 2 1 2 0");
    // Waits for the state of the level and not for the dialog, to quit before the win has been
    // shown.
    cook.robot.Until([&] { return cook.Level()["state"] == "CompletedMode"; }, 9, "the win");
    EXPECT_EQ(Cook::NextLevel(), 2);
    cook.Do("quit");
    cook.Do("wait 1");
    // Asked again after quitting: the win is neither taken back nor counted a second time.
    EXPECT_EQ(Cook::NextLevel(), 2);
}

TEST(Kitchen, TheLastHatTakesATierAndAllComeBackWithTime) {
    Cook cook(9);
    cook.Do("kitchen 3");
    cook.Enter();
    cook.LoseAll();
    // Three hats lost cost one level: 3 becomes 2.
    EXPECT_EQ(Cook::NextLevel(), 2);
    EXPECT_EQ(cook.Dialog(), "KitchenLifeBuyDialog");
    // The hour has begun to run during the waits, so only the minutes are compared.
    EXPECT_THAT(cook.Text("KitchenLifeBuyDialog/Panel/Night/Timer"), testing::StartsWith("59:"));
    cook.Do("key Escape");
    cook.Do("wait 1");
    cook.Do("click KitchenScreen/Content/Play/Comes/Button");
    cook.Do("wait 1");
    EXPECT_EQ(cook.Dialog(), "KitchenLifeBuyDialog") << "no hat, no level";
    cook.Do("away " + std::to_string(kMoreThanAnHour));
    cook.Do("wait 3");
    EXPECT_EQ(Cook::Hats(), 3);
    // Nobody has closed the dialog; it must go by itself when the hats return.
    EXPECT_EQ(cook.Dialog(), "");
    EXPECT_TRUE(cook.IsSeen("KitchenLifeCounter/Safe/Panel/Counter/3/Hat"));
}

TEST(Kitchen, HatsCanBeHadAtOnce) {
    Cook cook(9);
    cook.Enter();
    cook.LoseAll();
    // Level 1 is the lowest, so losing all hats there takes nothing more.
    EXPECT_EQ(Cook::NextLevel(), 1);
    cook.Do("click KitchenLifeBuyDialog/Panel/Refill/Button");
    cook.Do("wait 2");
    EXPECT_EQ(cook.Dialog(), "StoreDialog") << "500 diamonds are too few";
    cook.Do("key Escape");
    cook.Do("wait 1");
    Cook::SetDiamonds(2000);
    cook.Do("click KitchenLifeBuyDialog/Panel/Refill/Button");
    cook.Do("wait 1");
    cook.Do("click KitchenScreen/Content/Play/Comes/Button");  // while the hats still come back
    cook.Do("wait 3");
    EXPECT_EQ(cook.Dialog(), "KitchenPreLevelDialog");
    cook.Do("key Escape");
    cook.Do("wait 1");
    // 2000 less 800 for the hats. The click in the middle of their return must not cost or open
    // anything else.
    EXPECT_EQ(Cook::Diamonds(), 1200);
    EXPECT_EQ(Cook::Hats(), 3);
    EXPECT_TRUE(cook.IsSeen("KitchenLifeCounter/Safe/Panel/Counter/3/Hat"));

    // Sets the counter directly, to ask for the dialog by the counter instead of by a loss.
    Cook::Model().lifeCounter.SetValue(0);
    cook.Do("wait 1");
    cook.Do("click KitchenLifeCounter/Safe/Panel/Counter");
    cook.Do("wait 1");
    cook.Do("click KitchenLifeBuyDialog/Panel/Ways/Pack/Button");
    cook.Do("wait 1");
    cook.Do("click StandInDialog/Panel/Buttons/Buy");
    cook.Do("wait 3");
    EXPECT_TRUE(Cook::Model().unlimitedLife.Runs());
    cook.Do("key Escape");  // what was bought
    cook.Do("wait 2");
    cook.Begin();
    cook.Lose();
    // The counter stood at 0 before the purchase, so 3 tells two things: the pack has filled it,
    // and the loss took nothing.
    EXPECT_EQ(Cook::Hats(), 3) << "no level costs one now";
}

TEST(Kitchen, HatsAreSoldOnce) {
    Cook cook(9);
    cook.Do("kitchen 3");
    cook.Enter();
    Cook::SetDiamonds(2000);
    cook.Begin();
    // Written out instead of LoseAll(), which waits until the kitchen has come to rest. Here the
    // click has to come one second after the screen.
    for (int hats = 3; hats > 0; --hats) {
        if (hats < 3) cook.Play();
        cook.Lose();
    }
    cook.Do("click KitchenPreLevelDialog/Panel/Play");
    cook.AwaitScreen("KitchenScreen");
    cook.Do("wait 1");
    cook.Do("click KitchenScreen/Content/Play/Comes/Button");  // while the cake shrinks
    cook.Do("wait 3");
    // The click asks for the dialog, and so does the end of the shrinking. Only one may open, or
    // the player could pay twice.
    EXPECT_EQ(cook.Do("state")["dialogs"].size(), 1u);
    cook.Do("click KitchenLifeBuyDialog/Panel/Refill/Button");
    cook.Do("wait 3");
    EXPECT_EQ(cook.Dialog(), "");
    EXPECT_EQ(Cook::Diamonds(), 1200);
}

TEST(Kitchen, AClockYearsBehindTakesNothing) {
    Cook cook;
    cook.Do("kitchen 3");
    cook.Do("quit");
    // Six years before the event. It isn't on the map then, but its progress must outlast the
    // wrong clock, as the level 3 at the end shows.
    cook.Do("clock 2020-03-03T12:00:00Z");
    cook.Do("click Play");
    cook.Do("wait 5");
    EXPECT_FALSE(cook.IsSeenOnMap());
    cook.Do("quit");
    cook.Do(kTuesday);
    cook.Do("click Play");
    cook.Do("wait 5");
    EXPECT_TRUE(cook.IsSeenOnMap());
    EXPECT_EQ(Cook::NextLevel(), 3);
}

TEST(Kitchen, LeavingCostsAHatAfterTheFirstMove) {
    Cook cook(9);
    cook.Enter();
    cook.Begin();
    cook.Do("key Escape");
    cook.Do("wait 1");
    cook.Do("click PauseDialog/Panel/Leave");
    cook.ComeToKitchen();
    // No move was made, so leaving asks nothing and costs nothing.
    EXPECT_EQ(Cook::Hats(), 3);
    cook.Begin();
    // A booster counts as a beginning too, even without a swap.
    cook.Do("booster HummerBooster 0 0");
    cook.Do("settle");
    cook.Do("key Escape");
    cook.Do("wait 1");
    cook.Do("click PauseDialog/Panel/Leave");
    cook.Do("wait 1");
    EXPECT_TRUE(cook.IsSeen("ConfirmDialog/Panel/Above/Icons/Kitchen"));
    // "No" is the button that leaves the level here, and the hat goes with it.
    cook.Do("click ConfirmDialog/Panel/Buttons/No");
    cook.ComeToKitchen();
    EXPECT_EQ(Cook::Hats(), 2);
}

TEST(Kitchen, ClosesWithItsTimeWhereverThePlayerIs) {
    // 71 hours: from Tuesday noon to Friday at 11, when the event is over.
    constexpr const char* kUntilFriday = "away 255600";
    Cook inside;
    inside.Do("kitchen 3");
    inside.Enter();
    inside.Do(kUntilFriday);
    inside.Do("wait 2");
    ASSERT_EQ(inside.Dialog(), "KitchenEndDialog");
    inside.Do("click KitchenEndDialog/Panel/Ok");
    inside.Do("wait 5");
    EXPECT_EQ(inside.Screen(), "MainMenuScreen");
    EXPECT_FALSE(inside.IsSeenOnMap());

    Cook outside;
    outside.Do("click KitchenWelcomeDialog/Panel/Close");
    outside.Do("wait 3");
    EXPECT_TRUE(outside.IsSeenOnMap());
    outside.Do(kUntilFriday);
    outside.Do("wait 3");
    EXPECT_FALSE(outside.IsSeenOnMap());
}

TEST(Kitchen, BeginsAnewWithThePlayer) {
    Cook cook;
    cook.Do("kitchen 3");
    cook.Enter();
    App::Controllers().clearProgress->OnClearedProgressData();
    cook.Do("wait 5");
    EXPECT_EQ(cook.Screen(), "MainMenuScreen");
    EXPECT_EQ(Cook::NextLevel(), 1);
    // The constructor had set step 4, so 1 shows that the lessons begin anew along with the
    // levels.
    EXPECT_EQ(Cook::Model().tutorialStep.Value(), 1);
}

TEST(Kitchen, ALevelThatHasEndedLeadsToTheMapWhenTheGameBeginsAnew) {
    for (bool isWon : {true, false}) {
        Cook cook(isWon ? 3 : 9);
        cook.Enter();
        cook.Begin();
        if (isWon) {
            cook.Do("swap 2 1 2 0");
            cook.AwaitDialog("KitchenCompleteLevelDialog");
            cook.Do("wait 2");
        } else {
            cook.Lose();
        }
        LiveEvents::Get<KitchenEventRunner>().OnClearProgress();
        // Just long enough for the game to notice, while the dialog of the ended level is still
        // there to be clicked.
        cook.Do("wait 0.1");
        cook.robot.Do(isWon ? "click KitchenCompleteLevelDialog/Panel/Next" : "click KitchenPreLevelDialog/Panel/Play");
        cook.Do("wait 5");
        EXPECT_EQ(cook.Screen(), "MainMenuScreen");
        EXPECT_EQ(cook.Dialog(), "KitchenWelcomeDialog");
    }
}

TEST(Kitchen, RemindsOfWhatThePlayerWouldMiss) {
    Cook cook;
    auto reminders = [&] {
        // The first answer is dropped; what counts is the list after the game has been away for a
        // second.
        cook.Do("service notifications");
        cook.Do("away 1");
        Robot::Answer answer = cook.Do("service notifications");
        std::vector<std::string> told;
        // Keeps the number of a text that begins with 6, one more character and a space: "63 ..."
        // becomes "63". Other reminders are left out.
        for (const std::string text : answer["asked"])
            if (text.starts_with("6") && text[2] == ' ') told.push_back(text.substr(0, 2));
        return told;
    };
    EXPECT_THAT(reminders(), testing::ElementsAre("63"));
    Cook::Model().lifeCounter.SetValue(1);
    // Goes from 1 to 0 by LoseLife() and not by SetValue(), so that the loss takes its usual way
    // and the wait for new hats begins.
    Cook::Model().LoseLife();
    EXPECT_THAT(reminders(), testing::ElementsAre("63", "62"));
    Cook::Model().AddLives(1);
    EXPECT_THAT(reminders(), testing::ElementsAre("63")) << "there is a hat";
    Cook::Model().currentLevel.SetValue(6);
    EXPECT_THAT(reminders(), testing::ElementsAre()) << "the lighthouse is baked";
    // Back to an unfinished level, so that the empty list at the end comes from the time that is
    // over and not from a baked lighthouse.
    Cook::Model().currentLevel.SetValue(5);
    cook.Do("away 255600");
    cook.Do("wait 3");
    EXPECT_THAT(reminders(), testing::ElementsAre());
}
