/*
 * Checks the competition from its configuration and ranking up to the prize. The smaller tests
 * feed single types directly; the others use CompetitionWorld, whose manager talks to a fake
 * backend through the competitionUpdate function. A test begins the event, adds points and calls
 * Play, which drives the manager's updates along with the game's time. Network, server time and
 * answers are then changed to see what is sent, kept, paid or cleared.
 */
#include <gtest/gtest.h>

#include "backend/CloudManager.h"
#include "backend/ParseWorld.h"
#include "backend/ServerTime.h"
#include "engine/base/Device.h"
#include "engine/scene/SceneObject.h"
#include "social/CompetitionRows.h"
#include "social/competition/CompetitionDialog.h"
#include "social/competition/CompetitionManager.h"

namespace {

using State = CompetitionManager::State;

// The game's date is 20 December, 18:00.
struct CompetitionWorld : ParseWorld {
    CompetitionWorld() {
        SceneObject::Create("time").Add<ServerTime>();
        Win(30);
        // The two events touch at 19:00: an hour is left of the first, and passing its end leads
        // straight into the second.
        tables.Add("CompetitionConfig", EventRow(1, "2024-12-20T12:00:00.000Z", "2024-12-20T19:00:00.000Z"));
        tables.Add("CompetitionConfig", EventRow(2, "2024-12-20T19:00:00.000Z", "2024-12-21T19:00:00.000Z"));
        // Counts the updates that arrive and keeps the last one. The answer places a rival with
        // 500 points first and the player second, with just the points that were sent. Tests that
        // need a backend with a memory of its own replace this function.
        tables.functions["competitionUpdate"] = [this](const Json& body) {
            ++updates;
            sent = body;
            rivals = {Place("rival", 500, 0), Place(Cloud().playerId, body["collected"], 1)};
            return rivals;
        };
        Cloud().StartSync(true);
        Pass(5);
    }

    static CompetitionConfig::Config Settings() {
        return {.enabled = true, .maxDoneLevel = 22, .leagues = {{1, 30, 31, 10}, {2, 30, 26, 1}, {3, 30, 20, 1}}};
    }
    void Play(float seconds) {
        // The manager isn't part of the scene, so it is updated by hand before each half second of
        // frames; Play(2) makes four updates.
        for (float passed = 0; passed < seconds; passed += 0.5f) {
            manager.Update();
            Pass(0.5f);
        }
    }
    void Begin() {
        manager.Init(Settings());
        Play(2);
    }
    void Compete() {
        Begin();
        // The tests that go on to play an event make this call first; then the points are added.
        manager.LogWelcomeShowed();
        manager.CheatAddCollected(300);
        Play(2);
    }
    // 20:00 is an hour after the end of event 1 and inside event 2.
    static void PassTheEnd() { ServerTime::SetNow(Date(2024, 12, 20, 20, 0, 0, 0, DateKind::Utc)); }
    // So only the device's clock says it.
    void PassTheEndWithoutNetwork() {
        // The network goes first, so that nothing about the end can reach the backend before the
        // clock is moved.
        Device::SetNetwork(NetworkReach::None);
        Play(1);
        PassTheEnd();
        manager.CheckUpdatedResultForEvent();
    }

    CompetitionManager manager;
    int updates = 0;
    Json sent;
    Json rivals;
};

Json Results(std::vector<Json> rows) { return {{"results", rows}}; }

}  // namespace

TEST(CompetitionConfig, KeepsWhatCanBeReadAndIsForThisVersion) {
    SavedGame game;
    Json later = EventRow(1, "2024-12-21T12:00:00.000Z", "2024-12-22T12:00:00.000Z");
    Json newer = EventRow(3, "2024-12-20T12:00:00.000Z", "2024-12-22T12:00:00.000Z");
    // A minimum version of 6 drops the row while 5 keeps it, so the version under test lies
    // between the two.
    newer["androidMinVersion"] = 6;
    Json asText = EventRow(4, "", "2024-12-23T12:00:00.000Z");
    // The date object is wrapped in a string here, and that form has to be readable too.
    asText["startAt"] = JsonText(DateOf("2024-12-20T18:00:00.000Z"));
    asText["androidMinVersion"] = 5;
    Json incomplete = EventRow(5, "2024-12-20T12:00:00.000Z", "2024-12-22T12:00:00.000Z");
    incomplete.erase("element");
    // Six rows go in and two remain, the events 1 and 4. The others fall out for a repeated id, a
    // newer version, an unreadable date and a missing element.
    auto config = CompetitionConfig::Read(
        Results({EventRow(1, "2024-12-20T12:00:00.000Z", "2024-12-20T18:00:00.000Z"), later, newer,
                 EventRow(2, "no date", "2024-12-22T12:00:00.000Z"), incomplete, asText}));
    ASSERT_TRUE(config);
    ASSERT_EQ(config->Configs().size(), 2u);
    EXPECT_EQ(config->Item(1)->startDate.Day(), 20) << "the first of two with one id";
    ASSERT_TRUE(config->ActiveData());
    // Event 1 ends at 18:00 and event 4 starts at 18:00, which is the present moment, so the two
    // limits meet in this one check.
    EXPECT_EQ(config->ActiveData()->eventId, 4) << "an end isn't part of its event, a start is";
    config->Save();
    EXPECT_EQ(CompetitionConfig::LoadLocal()->Configs().size(), 2u);
    // An error answer gives no configuration at all, which differs from one without events.
    EXPECT_FALSE(CompetitionConfig::Read({{"error", "unauthorized"}}));
}

TEST(CompetitionConfig, GivesPrizesToTenPlacesOfAConfiguredLeague) {
    CompetitionConfig::Data event;
    // League 2 has four entries, and the fourth serves the indexes 3 to 9. League 3 has a single
    // entry, which isn't stretched: its index 1 gets nothing.
    event.rewards = {{2, {{.coins = 4}, {.coins = 3}, {.coins = 2}, {.coins = 1}}}, {3, {{.coins = 9}}}};
    for (auto [league, index, coins] : {std::tuple{2, 0, 4}, {2, 2, 2}, {2, 3, 1}, {2, 9, 1}, {3, 0, 9}})
        EXPECT_EQ(event.RewardFor(league, index)->coins, coins) << league << " " << index;
    for (auto [league, index] : {std::pair{2, 10}, {2, -1}, {3, 1}, {4, 0}})
        EXPECT_FALSE(event.RewardFor(league, index)) << league << " " << index;
}

TEST(CompetitionProgress, LowersItsMultiplierStepByStep) {
    CompetitionProgress progress;
    // 30 falls to 10 and 10 to 1, where it stays. 15 isn't one of the steps and starts again at
    // 30.
    for (auto [now, next] : {std::pair{30, 10}, {10, 1}, {1, 1}, {15, 30}}) {
        progress.multiplier = now;
        EXPECT_EQ(progress.DowngradedMult(), next);
    }
}

TEST(CompetitionProgress, KeepsThePointsOfAWinThatBrokeOff) {
    // The level was won with 60 points, but the game ended before they were added.
    CompetitionProgress progress{.collected = 100, .multiplier = 10, .lastPlayedExitSuccess = false, .wonPoints = 60};
    // Taking up the next level settles the old one first: 100 + 60 = 160, and the win lifts the
    // multiplier to 30.
    progress.TakeUpLevel();
    EXPECT_EQ(progress.collected, 160);
    EXPECT_EQ(progress.multiplier, 30);
    EXPECT_TRUE(progress.lastPlayedExitSuccess);
    // The 60 points are used up and mustn't count twice. Nothing has been won since, so the
    // multiplier falls from 30 to 10.
    progress.TakeUpLevel();
    EXPECT_EQ(progress.collected, 160);
    EXPECT_EQ(progress.multiplier, 10) << "this level wasn't won";
}

TEST(CompetitionLeaders, LetThePlayerClimbBetweenAnswers) {
    CompetitionLeaders leaders;
    leaders.Set(1, {{.index = 0, .collected = 90, .playerId = "A"},
                    {.index = 1, .collected = 60, .playerId = "B"},
                    {.index = 2, .collected = 0, .playerId = "C"}});
    // With 60 points the player ties with B and takes index 1, behind A with 90. With 95 the
    // player passes A as well.
    leaders.Update(1, "me", 60, 50);
    EXPECT_EQ(leaders.PlayerIn(1, "me")->index, 1) << "ahead of others with as many";
    leaders.Update(1, "me", 95, 50);
    EXPECT_EQ(leaders.PlayerIn(1, "me")->index, 0);
    EXPECT_EQ(leaders.Of(1)->size(), 3u);
    leaders.Set(2, {{.index = 0, .collected = 90, .playerId = "A"}, {.index = 70, .collected = 5, .playerId = "me"}});
    // The list jumps from index 0 to 70, so the players between aren't known. One point more
    // therefore mustn't lift the player to index 1.
    leaders.Update(2, "me", 6, 50);
    EXPECT_EQ(leaders.PlayerIn(2, "me")->index, 70) << "behind those that are listed";
}

TEST(CompetitionElement, IsAColourOrAnyPlane) {
    // For a colour, the element's number is one higher than the piece's: 3 stands for colour 2.
    // For planes the colour is ignored.
    EXPECT_TRUE(CompetitionElement(3).Is(ElementType::Simple, 2));
    EXPECT_FALSE(CompetitionElement(3).Is(ElementType::Simple, 3));
    EXPECT_FALSE(CompetitionElement(3).Is(ElementType::FlyBomb, 2));
    EXPECT_TRUE(CompetitionElement(10).Is(ElementType::FlyBomb, 5));
    EXPECT_FALSE(CompetitionElement(8).Is(ElementType::Empty, 0));
}

TEST(CompetitionManager, RanksThePlayerFromTheFirstPointsOn) {
    CompetitionWorld world;
    world.Begin();
    EXPECT_EQ(world.manager.GetState(), State::PreActive);
    EXPECT_TRUE(world.manager.UpdateSuccess()) << "there is nothing to send";
    // Without points no request goes out, although the event is running.
    EXPECT_EQ(world.updates, 0);
    world.manager.LogWelcomeShowed();
    world.manager.CheatAddCollected(300);
    world.Play(1);
    EXPECT_EQ(world.updates, 1);
    EXPECT_EQ(world.sent["eventId"], 1);
    EXPECT_EQ(world.sent["maxDoneStart"], 30);
    ASSERT_TRUE(world.manager.Ranking());
    EXPECT_EQ(world.manager.Ranking()->size(), 2u);
    // The league comes from the rows of the answer, where it is 2.
    EXPECT_EQ(ParseWorld::Cloud().competitionLeague, 2);
}

TEST(CompetitionManager, AddsUpWhatWasEarnedBeforeConnecting) {
    CompetitionWorld world;
    world.Compete();
    world.tables.functions["competitionUpdate"] = [&world](const Json& body) {
        world.sent = body;
        // This backend already holds 500 points for the account and answers with the larger
        // number.
        return Json::array({Place(ParseWorld::Cloud().playerId, std::max(body["collected"].get<int>(), 500), 0)});
    };
    ParseWorld::Cloud().Manager().SetPlayerId("account");
    world.Play(2);
    // The 300 points from before the change of player are added to the account's 500.
    EXPECT_EQ(world.manager.Collected(), 800);
    world.Play(2);
    EXPECT_EQ(world.sent["collected"], 800);
    // The sum has been sent and confirmed by now. Adding the 300 again would make 1100.
    EXPECT_EQ(world.manager.Collected(), 800);
    // Taking over another game's progress drops the points of the running event.
    ParseWorld::Cloud().EventOtherProgressApply();
    EXPECT_EQ(world.manager.Collected(), 0);
}

TEST(CompetitionManager, SendsAgainWhatFailed) {
    CompetitionWorld world;
    world.Begin();
    world.tables.isLost = true;
    world.manager.CheatAddCollected(300);
    world.Play(3);
    EXPECT_FALSE(world.manager.UpdateSuccess());
    world.tables.isLost = false;
    world.Play(5);
    // The failed update isn't repeated within these 5 seconds, but it is within the 7 after them.
    // Lost requests never reach the function, so the count is still 0.
    EXPECT_EQ(world.updates, 0);
    world.Play(7);
    EXPECT_EQ(world.updates, 1);
    EXPECT_TRUE(world.manager.UpdateSuccess());
}

TEST(CompetitionManager, TellsWhatWasWonWithoutANetworkWhenItReturns) {
    CompetitionWorld world;
    world.Compete();
    Device::SetNetwork(NetworkReach::None);
    world.Play(1);
    world.manager.CheatAddCollected(200);
    Device::SetNetwork(NetworkReach::Local);
    world.Play(2);
    // The whole sum is sent, 300 + 200, not just what was added without a network.
    EXPECT_EQ(world.sent["collected"], 500);
}

TEST(CompetitionManager, KeepsALeagueThatTheBackendHasntHeardOf) {
    CompetitionWorld world;
    world.Compete();
    world.Player()["competitionLeague"] = 2;
    world.tables.refused = "PUT Player";
    // Index 0 is the first place, which leads from league 2 to league 3. The row can't be written,
    // so it still says 2 when the game restarts.
    world.manager.ClaimReward(0, nullptr);
    world.Play(2);
    world.Restart();
    world.Cloud().StartSync(true);
    world.Pass(5);
    EXPECT_EQ(ParseWorld::Cloud().competitionLeague, 3);
    world.tables.refused = "";
    for (int i = 0; i < 2; ++i) ParseWorld::Sync();
    EXPECT_EQ(world.Player()["competitionLeague"], 3);
    // The row has taken over the 3, so the device's own value no longer has priority and a later
    // change of the row is followed.
    world.Player()["competitionLeague"] = 5;
    ParseWorld::Sync();
    EXPECT_EQ(ParseWorld::Cloud().competitionLeague, 5) << "from then on the row's counts again";
}

TEST(CompetitionManager, ShowsTheRankingAgainInTheNextRun) {
    CompetitionWorld world;
    // The index is static and would outlive the restart if nothing reset it; -1 means that no
    // place has been shown yet.
    CompetitionDialog::PreviousPlayerIndex = 1;
    world.Restart();
    EXPECT_EQ(CompetitionDialog::PreviousPlayerIndex, -1);
}

TEST(CompetitionManager, LooksForNewEventsWhenOneIsOver) {
    CompetitionWorld world;
    world.Begin();
    world.manager.LogWelcomeShowed();
    // Added after the manager has read its events, so it can be known only through a second
    // reading.
    world.tables.Add("CompetitionConfig", EventRow(3, "2024-12-21T19:00:00.000Z", "2024-12-22T19:00:00.000Z"));
    world.PassTheEnd();
    world.manager.UpdateParseResult();
    world.Play(2);
    // An hour after the end of event 2, so event 3 has to be the active one.
    ServerTime::SetNow(Date(2024, 12, 21, 20, 0, 0, 0, DateKind::Utc));
    ASSERT_TRUE(world.manager.ActiveData());
    EXPECT_EQ(world.manager.ActiveData()->eventId, 3);
}

TEST(CompetitionManager, PaysByARankingFromAfterTheEnd) {
    CompetitionWorld world;
    world.Compete();
    world.PassTheEndWithoutNetwork();
    EXPECT_FALSE(world.manager.PlayedEvent()) << "nothing counts for an event that is over";
    // The ranking from before the end may have changed since, so the count has to rise before the
    // result is taken as valid.
    int before = world.updates;
    Device::SetNetwork(NetworkReach::Local);
    world.Play(3);
    EXPECT_EQ(world.manager.GetState(), State::Result);
    EXPECT_TRUE(world.manager.UpdateSuccess());
    EXPECT_GT(world.updates, before);

    world.manager.ClaimReward(1, nullptr);
    EXPECT_EQ(ParseWorld::Cloud().competitionLeague, 2) << "the second place of this league stays";
    world.Play(2);
    // The claim clears the points of event 1, and after the next welcome event 2 can be played.
    EXPECT_EQ(world.manager.Collected(), 0);
    world.manager.LogWelcomeShowed();
    ASSERT_TRUE(world.manager.PlayedEvent());
    EXPECT_EQ(world.manager.PlayedEvent()->eventId, 2);
}

TEST(CompetitionManager, OwesThePrizeAfterAnotherDeviceHasGoneOn) {
    CompetitionWorld world;
    world.Compete();
    world.PassTheEnd();
    world.Player()["competitionLeague"] = 3;
    ParseWorld::Sync();
    ParseWorld::Cloud().EventOtherProgressApply();
    // Unlike during a running event, the points survive here, since the prize for them hasn't been
    // settled.
    EXPECT_EQ(world.manager.Collected(), 300);
    world.tables.functions["competitionUpdate"] = [](const Json&) {
        // The backend's 400 points exceed the 300 of this device, which shows that they were won
        // elsewhere.
        return Json::array({Place(ParseWorld::Cloud().playerId, 400, 0)});
    };
    world.manager.CheckUpdatedResultForEvent();
    world.Play(2);
    EXPECT_EQ(world.manager.Collected(), 0) << "that device has won more, and gets the prize";
    EXPECT_EQ(ParseWorld::Cloud().competitionLeague, 3);
}

TEST(CompetitionManager, AsksForTheResultOnceThePlayerHasChosenAGame) {
    CompetitionWorld world;
    world.Compete();
    world.PassTheEnd();
    int before = world.updates;
    // While the player still has to choose between two games, it isn't settled whose points count,
    // so the request waits. It goes out once the flag falls, without another call.
    ParseWorld::Cloud().isNeedAskProgressSync = true;
    world.manager.CheckUpdatedResultForEvent();
    world.Play(2);
    EXPECT_EQ(world.updates, before);
    ParseWorld::Cloud().isNeedAskProgressSync = false;
    world.Play(2);
    EXPECT_EQ(world.updates, before + 1);
}

TEST(CompetitionManager, KeepsTheLeagueThatAPrizeOnAnotherDeviceHasLedTo) {
    CompetitionWorld world;
    world.Compete();
    // The rows of the answer still say 2. The update has to send the new points without taking the
    // league back.
    ParseWorld::Cloud().competitionLeague = 3;
    world.manager.CheatAddCollected(100);
    world.Play(2);
    EXPECT_EQ(world.sent["collected"], 400);
    EXPECT_EQ(ParseWorld::Cloud().competitionLeague, 3);
}

TEST(CompetitionManager, PaysNothingEarlyWhenOnlyTheDeviceClockIsPastTheEnd) {
    CompetitionWorld world;
    world.Compete();
    world.PassTheEndWithoutNetwork();
    ASSERT_EQ(world.manager.GetState(), State::Result);
    // The server says 18:05, within event 1, although the device believed in 20:00. The result is
    // withdrawn, and the 300 points go on counting.
    ServerTime::SetNow(Date(2024, 12, 20, 18, 5, 0, 0, DateKind::Utc));
    Device::SetNetwork(NetworkReach::Local);
    world.Play(3);
    EXPECT_EQ(world.manager.GetState(), State::PreActive);
    EXPECT_EQ(world.manager.Collected(), 300);
    EXPECT_TRUE(world.manager.PlayedEvent());
}

TEST(CompetitionManager, GoesOnWithoutANetwork) {
    {
        CompetitionWorld world;
        world.Begin();
        world.manager.LogWelcomeShowed();
        Device::SetNetwork(NetworkReach::None);
        // A second manager stands for the next run of the game. It gets no settings and has no
        // network, so what it knows comes from the saved data.
        CompetitionManager next;
        next.Init({});
        for (int i = 0; i < 4; ++i) {
            next.Update();
            ParseWorld::Pass(0.5f);
        }
        EXPECT_TRUE(next.PlayedEvent()) << "with the settings and events of the last run";
    }
    // The block above has ended the first world, so this manager finds no settings or events of an
    // earlier run.
    SavedGame nobody;
    CompetitionManager manager;
    manager.Init({});
    manager.Update();
    EXPECT_FALSE(manager.IsAvailable()) << "without a configuration there is no competition";
}
