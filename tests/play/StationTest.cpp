// The old station, from the welcome to the last upgrade, and what a killed game leaves of it.

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <chrono>
#include <initializer_list>
#include <string>
#include <thread>
#include <vector>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "boot/BuiltInConfig.h"
#include "content/ContentServer.h"
#include "content/SampleContent.h"
#include "data/BoosterData.h"
#include "data/LocalSaveData.h"
#include "engine/scene/Resources.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/DecorationEventRunner.h"
#include "events/decoration/location/DecorationEventLocationScreen.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "play/DiskWatch.h"
#include "play/MapPlayer.h"
#include "rules/level/Location.h"
#include "views/UIManager.h"

namespace {

// Plays the decoration event through the robot: welcome, levels, hammers, chests, repairs, the end
// of an edition and the start of the next. StationPlayer brings a game to the event, either with
// the configuration as it is or with the clock in a month of 2026 and that month's edition. Enter
// and Win lead to the station and let Rest wait until the hammers are in the bank, because the
// numbers of the model are compared after that. The tests with DiskWatch start a new game on each
// state of the data folder that it hands back, as after a kill.
constexpr int kHammersOfWin = 35;
// What the first upgrade takes from the bank. The kill test also uses it to work out from the
// number of upgrades what has been spent.
constexpr int kPriceOfClock = 15;

struct StationPlayer : GamePlayer {
    explicit StationPlayer(Robot::Options options = {.assets = ASSETS, .blind = true},
                           std::initializer_list<const char*> before = {})
        : GamePlayer(std::move(options)) {
        // These commands go first because a value can be refused once the game runs.
        for (const char* command : before) Do(command);
        Do("set Data.MaxDoneLevel 51");
        Do("config");
        Do("wait 1");
        App::GameEventsManager()->GetEvent<LevelUpGameEvent>()->Progress().showedWelcome = true;  // it would come first
        Do("click Play");
        AwaitDialog("DecorationEventWelcomeDialog");
    }

    explicit StationPlayer(int month, Robot::Options options = {.assets = ASSETS, .blind = true})
        : GamePlayer(std::move(options)) {
        Do("set Data.MaxDoneLevel 51");
        // What the map said is dropped here. If the welcome came, it is still open, and Enter can
        // click it.
        ComeBackIn(month);
    }

    // Both the runner's model and the reference are used unchecked, so call this only when the
    // event has a model.
    static DecorationEventModel& Model() { return *LiveEvents::Get<DecorationEventRunner>().Model(); }

    // Starts on a day of this month, when nothing but its edition is on. What the map says:
    std::vector<std::string> ComeBackIn(int month, const char* today = "05") {
        // Clock and configuration are changed between quit and Play, so the map opens with the new
        // day and edition already in place.
        Do("quit");
        std::string day = fmt::format("2026-{:02}-", month);
        Do("clock " + day + today);
        // This is laid over the configuration file. The other events are switched off so that
        // their dialogs don't get into the returned list. Month 3 gives the id 202603 and the days
        // 2026-03-01 to 2026-03-22, so today = "28" lies after the end.
        Do("config " ASSETS R"(/Data/configuration.json {"AwesomeDealConfig": null, "starterPacksOffers": null,
            "EventXmasLightsConfig": {"enabled": false}, "EventLevelUpConfig": {"enabled": false},
            "EventIceSculptureConfig": {"enabled": false}, "EventGoldenPotConfig": {"enabled": false},
            "EventKitchenConfig": {"Enabled": false}, "EventWinStreak": {"enabled": false}, "DecorationEventConfig": )" +
           Json{{"id", 202600 + month}, {"startDate", day + "01"}, {"endDate", day + "22"}}.dump() + "}");
        Do("click Play");
        Do("wait 5");
        std::vector<std::string> said;
        // Each dialog is noted and closed, and the next one gets five seconds to appear. The
        // welcome ends the loop and stays open, because Enter clicks its button.
        for (; !Dialog().empty(); Do("wait 5")) {
            said.push_back(Dialog());
            if (Dialog() == "DecorationEventWelcomeDialog") break;
            Do("key Escape");
        }
        return said;
    }
    // So much of it, without a word.
    void Restore(size_t objects) {
        // Works on the model alone, so no dialog or flight has to be waited for. The hammers first
        // go in as waiting ones and are then moved to the bank, from which the upgrades are paid.
        // The parameter counts successful upgrades, and one object may take several of them; it is
        // tested before each call, so it can't fall below zero.
        DecorationEventModel& model = Model();
        model.OpenLevels(20);
        model.AddTempHummers(900);
        model.AddHummers();
        for (const auto& object : model.GetObjectsData())
            while (objects > 0 && model.UpdateObject(object.objectName)) --objects;
    }
    // Needs the welcome to be open on the map.
    void Enter() {
        Do("click DecorationEventWelcomeDialog/Panel/Play");
        AwaitScreen("DecorationEventLocationScreen");
        Rest();
    }
    // Until all hammers are in the bank, with every gift taken.
    void Rest() {
        Do("wait 3");
        // Each round ends with a gift to take or with no hammers left to add. The limit of nine
        // keeps a gift that never ends from holding up the test.
        for (int gifts = 0; Model().HummersToAdd() > 0 && gifts < 9; ++gifts) {
            robot.Until([&] { return Dialog() == "DecorationEventChestGiftDialog" || Model().HummersToAdd() == 0; }, 20,
                        "the hammers");
            // Without a dialog the wait can only have ended because all hammers were added.
            if (Dialog().empty()) break;
            Do("wait 3");
            Do("key Escape");
            Do("wait 5");
        }
        Do("wait 1");
    }
    // Starts from the station's screen and returns when the level takes moves. Level() can be null
    // while the level loads, so that is tested before its state.
    void BeginLevel() {
        Do("click Content/Play/Face");
        AwaitDialog("PreLevelDialog");
        Do("click PreLevelDialog/Panel/Play");
        robot.Until([&] { return !Level().is_null() && Level()["state"] == "Play"; }, 20, "the level");
    }
    void Win() {
        BeginLevel();
        // A failed ASSERT leaves only this method; the calling test goes on.
        ASSERT_EQ(Do("play")["result"], "won");
        AwaitDialog("DecorationEventCompleteLevelDialog");
        Do("wait 3");
        Do("click DecorationEventCompleteLevelDialog/Panel/Next");
        AwaitScreen("DecorationEventLocationScreen");
        Rest();
    }
    // Whatever can be had.
    void Upgrade() {
        // Goes over the objects once and clicks each ready sign at most once, so an object that
        // can be upgraded twice needs a second call.
        for (const auto& object : Model().GetObjectsData()) {
            // The part after the point names the object on screen: "A.Clock" becomes
            // "Land/Clock/Sign/Ready". A name without a point is used whole, since npos + 1 is 0.
            std::string sign = "Land/" + object.objectName.substr(object.objectName.find('.') + 1) + "/Sign/Ready";
            if (IsSeen(sign)) Do("click " + sign);
            Do("wait 0.6");
        }
    }
    // Bought and given
    static std::vector<int> Things() {
        // A snapshot to compare before and after a restart: first what the player owns, then how
        // far the event has come. The order matters only for reading a failed comparison.
        return {Diamonds(),
                App::Models().user->GetBoosterData(BoosterType::HummerBooster)->OwnCount(),
                Model().HummersBank(),
                Model().GetCurrentHummersCount().current,
                Model().GetCurrentChestIndex(),
                Model().LevelPointer(),
                Model().GetCountOfUpdatedObjects()};
    }
};

// Adds up the diamonds from the design file instead of asking the model, so the test has a sum of
// its own to hold against what the player was given.
int DiamondsInChests() {
    int diamonds = 0;
    Json design = *ParseJson(Resources::Load<TextFile>("DecorationEvent/DecorationEventModel")->text);
    for (const Json& chest : design["chests"])
        for (const Json& award : chest["chestRewards"])
            if (award["Type"] == "Diamonds") diamonds += award["Count"].get<int>();
    return diamonds;
}

}  // namespace

TEST(Station, IsWholeWhenAllChestsAreOpen) {
    StationPlayer player;
    player.Enter();
    int diamonds = player.Diamonds();
    player.Win();
    EXPECT_EQ(player.Model().LevelPointer(), 2);
    EXPECT_GE(player.Model().HummersBank(), kPriceOfClock);
    player.Upgrade();
    EXPECT_EQ(player.Model().GetCountOfUpdatedObjects(), 1);
    // The first win has led to level 2, so this goes on with 3. Each round gives the hammers of a
    // win and moves the level on without playing it; the limit of 99 ends the loop if the chests
    // never fill.
    for (int level = 3; !player.Model().AllHummersCollected() && level < 99; ++level) {
        player.Do("decoration " + std::to_string(kHammersOfWin) + " " + std::to_string(level));
        player.Rest();
        player.Upgrade();
    }
    // The last hammers may pay for more than one pass can click.
    player.Upgrade();
    EXPECT_TRUE(player.Model().AllObjectsUpdated());
    EXPECT_EQ(player.Diamonds() - diamonds, DiamondsInChests());
    EXPECT_FALSE(player.IsSeen("Content/Play/Face")) << "there is nothing more to win";
    player.Do("key Escape");
    player.Do("wait 6");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}

TEST(Station, TheLarkTeachesTheFirstRepair) {
    // The tips have to be on before the game starts, so the command goes in ahead of the
    // constructor's own.
    StationPlayer player({.assets = ASSETS, .blind = true}, {"set AppConfig.TipsEnabled 1"});
    player.Enter();
    player.Do("tutorial");
    player.Do("tutorial");
    player.Do("key Escape");
    player.Do("wait 1");
    player.Win();
    EXPECT_EQ(player.Do("tutorial")["texts"].size(), 2u);
    // Upgrade() was not called; the repair was made by following the tutorial.
    EXPECT_EQ(player.Model().GetCountOfUpdatedObjects(), 1);
    EXPECT_EQ(player.Dialog(), "");
}

TEST(Station, NobodyWaitsForFlyingHammers) {
    StationPlayer player;
    player.Enter();
    // Rest() is left out on purpose, since it would wait for the flight to end. Half a second
    // later the level's dialog must open all the same, and the 20 hammers must already count.
    player.Do("decoration 20 2");
    player.Do("wait 0.5");
    player.Do("click Content/Play/Face");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog");
    EXPECT_EQ(player.Model().HummersBank(), 20);
    player.Do("key Escape");
    player.Do("decoration 20");
    player.Do("wait 1");
    player.Do("click Land/Clock/Sign/Ready");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Model().GetCountOfUpdatedObjects(), 1);
    // Twice 20 hammers came in and the clock took 15, which leaves 25.
    EXPECT_EQ(player.Model().HummersBank(), 40 - kPriceOfClock);
}

TEST(Station, LeavingALevelCostsEnergyAfterTheFirstMove) {
    StationPlayer player;
    player.Enter();
    // Both rounds use the same player, so the energy adds up: it is still 5 after leaving without
    // a move, and 4 after leaving with one.
    for (bool hasMoved : {false, true}) {
        player.BeginLevel();
        player.Do("wait 3");
        // Using a booster counts as the first move.
        if (hasMoved) player.Do("booster HummerBooster 3 3");
        player.Do("settle");
        player.Do("key Escape");
        player.AwaitDialog("PauseDialog");
        player.Do("click PauseDialog/Panel/Leave");
        if (hasMoved) {
            player.AwaitDialog("ConfirmDialog");
            // "No" is the answer that leaves the level, as the station's screen comes next.
            player.Do("click ConfirmDialog/Panel/Buttons/No");
        }
        player.AwaitScreen("DecorationEventLocationScreen");
        player.Do("wait 2");
        EXPECT_EQ(player.Model().EnergyCounter(), hasMoved ? 4 : 5);
        EXPECT_EQ(player.Model().LevelPointer(), 1);
    }
}

TEST(Station, ALostLevelIsTriedAgainWhileThereIsEnergy) {
    StationPlayer player;
    player.Enter();
    player.Do("wait 1");
    // Takes the energy from 5 to 2, so the two losses below leave 1 and then 0.
    LiveEvents::Get<DecorationEventRunner>().OnUpdateEnergyEvent(-3);
    player.BeginLevel();
    for (int energy : {1, 0}) {
        player.Do("wait 3");
        bool hasHammers = energy > 0;
        // Counts one hammer as collected, so there is something to lose and the game asks a second
        // time before it gives up. The second round has none and goes straight on to the next
        // dialog.
        if (hasHammers) ++App::Location()->model->progress->totalDestroyedColors[7];
        App::Location()->Prelose();
        player.AwaitDialog("DecorationEventPreDefeatDialog");
        player.Do("wait 3");
        player.Do("key Escape");
        if (hasHammers) {
            player.AwaitDialog("PredefeatReAskDialog");
            player.Do("key Escape");
        }
        player.AwaitDialog("PreLevelDialog");
        EXPECT_EQ(player.Model().EnergyCounter(), energy);
        player.Do("click PreLevelDialog/Panel/Play");
        player.Do("wait 1");
        // This offer may come in between; once it is closed, Play has to be clicked again.
        if (player.Dialog() == "StarterPackDialog") {
            player.Do("key Escape");
            player.Do("wait 1");
            player.Do("click PreLevelDialog/Panel/Play");
        }
        player.Do("wait 6");
        // With 1 energy left the level starts again; with 0 the player is back at the station.
        EXPECT_EQ(player.Screen(), energy > 0 ? "LocationScreen" : "DecorationEventLocationScreen");
    }
    player.Do("click Content/Play/Face");
    player.AwaitDialog("DecorationEventMoreEnergyDialog");
    player.Do("key Escape");
    player.Do("away 1900");
    player.Do("wait 1");
    EXPECT_EQ(player.Text("EnergyPanel/Safe/Panel/Counter/Icon/Count"), "1") << "time away counts";
}

TEST(Station, OpensEachMonthAndIsFestiveInDecember) {
    GamePlayer player;
    player.Do("wait 1");
    // Reads the settings from the built-in configuration, so the test covers the dates that the
    // game itself brings along.
    auto isOpen = [](const char* name) {
        DecorationEventSettings settings(name);
        return settings.SetConfigValues(ReadBuiltInConfig()["params"][name]) && settings.IsOpen();
    };
    // The days lie on both sides of each change: the usual edition is over on 23 November, stays
    // away for all of December while the festive one is on, and is back on 1 January.
    struct {
        Date day;
        bool usual;
        bool festive;
    } cases[] = {{{2026, 11, 21}, true, false},
                 {{2026, 11, 23}, false, false},
                 {{2026, 12, 1}, false, true},
                 {{2026, 12, 31}, false, true},
                 {{2027, 1, 1}, true, false}};
    for (const auto& [day, usual, festive] : cases) {
        // The cases are local days and the server's time is UTC. Without the conversion a first of
        // the month could fall on the day before in some time zones.
        ServerTime::SetNow(day.WithKind(DateKind::Local).ToUtc());
        EXPECT_EQ(isOpen("DecorationEventConfig"), usual) << day.ToIso();
        EXPECT_EQ(isOpen("DecorationEventChristmasConfig"), festive) << day.ToIso();
    }
}

TEST(Station, ItsLockNamesTheLevelInWhichItOpens) {
    GamePlayer player;
    // The other tests begin with 51 levels done; 49 leave the event locked.
    player.Do("set Data.MaxDoneLevel 49");
    player.Do("config");
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    EXPECT_EQ(player.Text("Events/Decoration/Pill/Text"), "Level 51");
}

TEST(Station, SaysGoodbyeOnce) {
    StationPlayer player;
    player.Enter();
    player.Do("decoration 20 2");
    player.Rest();
    player.Upgrade();
    player.Do("away 2000000");
    // Leaves the station, for the goodbye is said on the map.
    player.Do("key Escape");
    player.AwaitDialog("DecorationEventFinishDialog");
    player.Do("key Escape");
    player.Do("wait 1");
    // The first round looks right after the goodbye. The second does so after a restart, which
    // shows that the goodbye was saved and isn't said again.
    for (bool isAgain : {false, true}) {
        EXPECT_EQ(player.Model().GetCountOfUpdatedObjects(), 0);
        EXPECT_FALSE(player.IsSeen("Events/Decoration")) << isAgain;
        if (isAgain) break;
        player.Do("quit");
        player.Do("clock 2026-03-28");
        player.Do("config");
        player.Do("click Play");
        player.Do("wait 6");
        EXPECT_EQ(player.Do("state")["dialogs"].dump().find("Decoration"), std::string::npos);
    }
}

TEST(Station, ItsOpenWelcomeGoesWithIt) {
    StationPlayer player;
    // The constructor has left the welcome open and nothing here closes it, so the goodbye has to
    // take its place by itself.
    player.Do("away 2000000");
    player.AwaitDialog("DecorationEventFinishDialog");
}

TEST(Station, InvitesNobodyAfterItsEnd) {
    GamePlayer player;
    player.Do("set Data.MaxDoneLevel 51");
    player.Do("config");
    // Fills the visits to the map with other things until End() is called, so that the welcome is
    // still waiting when the event runs out.
    Subscription others = FillEachVisit();
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    ASSERT_EQ(player.Dialog(), "") << "the welcome waits for its turn";
    player.Do("away 2000000");
    player.Do("wait 2");
    others.End();
    for (int visits = 0; visits < 9 && player.Dialog() != "DecorationEventFinishDialog"; ++visits) {
        EXPECT_NE(player.Dialog(), "DecorationEventWelcomeDialog");
        player.robot.Do("key Escape");
        // Counting anew and showing the dialogs stands for another visit to the map. The welcome
        // must not turn up in any of them, and the goodbye has to come within nine.
        App::Controllers().mainMenuDialogsQueue->CountAnew();
        App::Controllers().mainMenuDialogsQueue->ShowDialogs();
        player.Do("wait 2");
    }
    EXPECT_EQ(player.Dialog(), "DecorationEventFinishDialog");
}

TEST(Station, SaysGoodbyeBeforeTheNextEditionBegins) {
    StationPlayer player;
    std::vector<std::string> seen;
    // Two starts in each of three months, so each edition is met twice and the next one begins
    // without a visit in between. The goodbye to the last edition must then come before the new
    // welcome, and only once.
    for (const char* day : {"2026-11-05T10:00", "2026-11-05T20:00", "2026-12-05T10:00", "2026-12-05T20:00",
                            "2027-01-05T10:00", "2027-01-05T20:00"}) {
        player.Do("quit");
        player.Do(std::string("clock ") + day);
        player.Do("config");
        player.Do("click Play");
        for (int others = 0; others < 5; ++others) {
            player.Do("wait 3");
            if (player.Dialog().starts_with("Decoration")) seen.push_back(player.Dialog());
            player.Do("key Escape");
        }
    }
    seen.erase(std::unique(seen.begin(), seen.end()), seen.end());  // each start has its welcome
    EXPECT_EQ(seen, (std::vector<std::string>{"DecorationEventWelcomeDialog", "DecorationEventFinishDialog",
                                              "DecorationEventWelcomeDialog", "DecorationEventFinishDialog",
                                              "DecorationEventWelcomeDialog"}));
}

TEST(Station, EachEditionBeginsAnewWhateverBecameOfTheLastOne) {
    // 12 upgrades make the station whole and 5 leave it unfinished. 110 waiting hammers fill one
    // chest, and 250 fill two.
    struct {
        const char* what;
        size_t restored;
        int waiting;  // hammers
        size_t chests;
    } cases[] = {{"whole", 12, 0, 0}, {"half restored", 5, 0, 0}, {"a chest is full", 0, 110, 1}, {"two", 0, 250, 2}};
    for (const auto& [what, restored, waiting, chests] : cases) {
        SCOPED_TRACE(what);
        StationPlayer player(3);
        player.Enter();
        if (restored > 0) player.Restore(restored);
        // These hammers are not moved to the bank, so they are still waiting when the game quits,
        // and their chests have to be given in the next month.
        player.Model().AddTempHummers(waiting);
        int diamonds = player.Diamonds();
        // Makes one entry for each chest, and none for 0.
        std::vector<std::string> said(chests, "DecorationEventChestGiftDialog");
        // Two gifts use up the visit, so the welcome is missing from the list and comes only with
        // the second return below.
        bool isVisitFull = chests == 2;
        if (!isVisitFull) said.push_back("DecorationEventWelcomeDialog");
        EXPECT_EQ(player.ComeBackIn(4), said);
        if (isVisitFull) player.ComeBackIn(4);
        // The sum is 100 for one chest and for two, so the second one brings no diamonds.
        EXPECT_EQ(player.Diamonds(), diamonds + (chests > 0 ? 100 : 0));
        player.Enter();
        EXPECT_EQ(player.Model().GetCountOfUpdatedObjects(), 0);
        EXPECT_EQ(player.Model().HummersBank(), 0);
        EXPECT_EQ(player.Model().LevelPointer(), 1);
        EXPECT_EQ(player.Model().GetRewardsProgress(), "0/5");
    }
}

TEST(Station, AWrongClockTakesNothing) {
    for (size_t restored : {5, 12}) {
        StationPlayer player(3);
        player.Enter();
        player.Restore(restored);
        std::vector<int> before = player.Things();
        // Four months ahead and then back again. In July the station must look new, but the state
        // of March has to be kept for the return.
        player.ComeBackIn(7);
        EXPECT_EQ(player.Model().GetCountOfUpdatedObjects(), 0) << "it may be another edition";
        // The comparison serves as a count: 5 upgrades give a list with one welcome, 12 an empty
        // one.
        std::vector<std::string> welcome(restored < 12, "DecorationEventWelcomeDialog");
        EXPECT_EQ(player.ComeBackIn(3), welcome) << "a whole station is no ruin";
        EXPECT_EQ(player.Things(), before);
        EXPECT_TRUE(player.IsSeen("Events/Decoration"));
    }
}

TEST(Station, AnEndThatAWrongClockHasBroughtTakesNothing) {
    StationPlayer player(3);
    player.Enter();
    player.Restore(5);
    std::vector<int> before = player.Things();
    // The 28th is after the end on the 22nd, so the game says goodbye. Back on the 5th the same
    // edition must be open again with all that it had.
    EXPECT_EQ(player.ComeBackIn(3, "28"), std::vector<std::string>{"DecorationEventFinishDialog"});
    player.Do("wait 2");
    EXPECT_FALSE(player.IsSeen("Events/Decoration"));
    EXPECT_EQ(player.ComeBackIn(3), std::vector<std::string>{"DecorationEventWelcomeDialog"});
    EXPECT_EQ(player.Things(), before);
}

TEST(Station, LeadsToTheMapWhenAnotherGameIsPlayed) {
    StationPlayer player(3);
    player.Enter();
    player.Do("decoration 20 2");
    player.Rest();
    // The event is cleared while the player stands in the station, which must lead to the map and
    // to a new welcome.
    LiveEvents::Get<DecorationEventRunner>().OnClearDecorationEvent();
    player.AwaitDialog("DecorationEventWelcomeDialog");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
    EXPECT_EQ(player.Model().HummersBank(), 0);

    player.Enter();
    player.BeginLevel();
    ASSERT_EQ(player.Do("play")["result"], "won");
    player.AwaitDialog("DecorationEventCompleteLevelDialog");
    player.Do("wait 3");
    // This time it is cleared under the dialog of a won level. The click that follows goes to the
    // robot directly, since the button may be gone, and the win must not count for the new start:
    // the level stays 1.
    LiveEvents::Get<DecorationEventRunner>().OnClearDecorationEvent();
    player.Do("wait 0.1");
    player.robot.Do("click DecorationEventCompleteLevelDialog/Panel/Next");
    player.AwaitDialog("DecorationEventWelcomeDialog");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
    EXPECT_EQ(player.Model().LevelPointer(), 1);
}

TEST(Station, NoOtherEditionLeadsAwayFromItsLevels) {
    StationPlayer player(3);
    // Only the first level of the other edition differs between the calls, 25 and then 24. The
    // second call is thus a real change to that edition while a level of this one is being played.
    auto changeOther = [&player](int levelBegin) {
        player.Do("config " ASSETS R"(/Data/configuration.json {"DecorationEventChristmasConfig":
            {"startDate": "2026-03-01", "endDate": "2026-03-22", "levelBegin": )" +
                  std::to_string(levelBegin) + "}}");
        player.Do("wait 5");
    };
    changeOther(25);
    player.Enter();
    player.BeginLevel();
    changeOther(24);
    EXPECT_EQ(player.Screen(), "LocationScreen");
}

TEST(Station, AFailedDownloadHoldsNobodyUp) {
    ContentServer server;
    server.SetSpeed("winterfair", 20);  // until the player has seen it
    server.BreakOffOnce("winterfair");
    GamePlayer player;
    // The server has to be in use before the game starts, so this comes ahead of the first
    // command.
    player.robot.Prepare([&server] { server.Use(); });
    player.Do("set Data.MaxDoneLevel 26");
    player.Do("wait 1");
    App::SaveData().MarkAsUpdated();
    player.Do("config " + SampleConfiguration().string() +
              R"( {"DecorationEventConfig": {"eventName": "WinterFair"}})");
    player.Do("click Play");
    player.Do("wait 0.5");
    ASSERT_EQ(player.Dialog(), "InfoOfDownloadingDialog");
    server.SetSpeed("winterfair", 2000);
    // The download runs in real time while "wait" moves the game's time, so each round does both.
    // 500 rounds sleep for five seconds at the least before the test gives up.
    for (int tries = 0; tries < 500 && !player.Dialog().empty(); ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        player.Do("wait 0.1");
    }
    player.Do("click Play");
    player.Do("wait 5");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}

TEST(Station, KillsLoseNothingAndRepeatNothing) {
    DiskWatch disk;
    Robot::Options options{.assets = ASSETS, .data = disk.Data(), .blind = true};
    std::vector<int> after;
    {
        StationPlayer player(options);
        player.Enter();
        // Watching begins after Enter, so that the moments come from the hammers and chests and
        // not from the first start.
        disk.Begin();
        player.Do("decoration 250 2");
        player.Rest();
        after = player.Things();
    }
    std::vector<std::string> moments = disk.End();
    EXPECT_GT(moments.size(), 2u);
    size_t early = 0;
    for (const std::string& moment : moments) {
        SCOPED_TRACE(moment);
        options.data = moment;
        StationPlayer player(options);
        player.Enter();
        // Otherwise the hammers were saved, and by the end of Enter all that was still waiting
        // must have been added, each gift once.
        if (player.Model().LevelPointer() == 1)
            ++early;  // killed before there was anything
        else
            EXPECT_EQ(player.Things(), after);
    }
    // If most moments came before the hammers, the comparison above would hardly have been made.
    EXPECT_LT(early, moments.size() / 2);
}

TEST(Station, KillsLeaveTheLastChestsToBeGivenOnce) {
    DiskWatch disk;
    Robot::Options options{.assets = ASSETS, .data = disk.Data(), .blind = true};
    int diamonds = 0;
    {
        StationPlayer player(3, options);
        player.Enter();
        player.Model().AddTempHummers(250);
        // The hammers for two chests are still waiting at this point, so the watched start in
        // April has to give them.
        player.Do("quit");
        disk.Begin();
        player.ComeBackIn(4);
        diamonds = player.Diamonds();
    }
    std::vector<std::string> moments = disk.End();
    EXPECT_GT(moments.size(), 2u);
    for (const std::string& moment : moments) {
        SCOPED_TRACE(moment);
        options.data = moment;
        StationPlayer player(4, options);
        // The constructor has already returned to April on this state. Whether the kill came
        // before, between or after the gifts, the sum must be the same.
        EXPECT_EQ(player.Diamonds(), diamonds);
    }
}

TEST(Station, AWinCountsAlsoWhenTheGameIsKilledThen) {
    DiskWatch disk;
    Robot::Options options{.assets = ASSETS, .data = disk.Data(), .blind = true};
    int won = 0;
    {
        StationPlayer player(options);
        player.Enter();
        disk.Begin();
        player.Win();
        won = player.Model().HummersBank();
        // Spends hammers while the disk is still watched, so that some moments can also fall
        // around the purchase.
        player.Upgrade();
        player.Do("wait 2");
    }
    // Carried from one moment to the next, which relies on their coming in order of time: once a
    // win has been found saved, no later moment may lack it.
    bool isWon = false;
    for (const std::string& moment : disk.End()) {
        SCOPED_TRACE(moment);
        options.data = moment;
        StationPlayer player(options);
        player.Enter();
        const DecorationEventModel& model = player.Model();
        // Hammers in the bank without the next level, or the other way round, would mean that a
        // win was saved by halves.
        EXPECT_EQ(model.LevelPointer(), isWon || model.HummersBank() > 0 ? 2 : 1);
        isWon |= model.LevelPointer() == 2;
        int spent = model.GetCountOfUpdatedObjects() * kPriceOfClock;
        // The bank and what was spent must make up all hammers collected: after 35 and one
        // upgrade, 20 + 15.
        EXPECT_EQ(model.HummersBank() + spent, model.GetCurrentHummersCount().current);
        EXPECT_LE(model.HummersBank() + spent, won) << "the last bombs bring the rest";
        EXPECT_GE(model.HummersBank() + spent, isWon ? kPriceOfClock : 0);
    }
    EXPECT_TRUE(isWon);
}
