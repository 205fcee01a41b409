// Who the player is, and whose progress goes on.

#include "backend/CloudManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ParseWorld.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/PlayerData.h"
#include "data/AppSettings.h"
#include "data/UserData.h"
#include "engine/base/Device.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A game that has been through its first sync, so a test begins with one player row and one device
// row in the tables.
struct SyncedGame : ParseWorld {
    SyncedGame() { Start(); }
    // Subscribes to the manager of the present run. It is called once for each run, after Restart
    // or Reinstall, because a second call in the same run would count DataLoaded twice.
    void Start(float seconds = 5) {
        loaded = 0;
        Cloud().Manager().DataLoaded.Add(nullptr, [this] { ++loaded; });
        Cloud().StartSync(true);
        Pass(seconds);
    }
    void ReinstallAndStart(float seconds = 5) {
        Reinstall();
        Start(seconds);
    }
    int loaded = 0;
};

}  // namespace

TEST(CloudManager, ANewPlayerGetsARowForEach) {
    SyncedGame game;
    EXPECT_EQ(game.Player()["objectId"], game.Cloud().playerId);
    EXPECT_EQ(game.tables.Only("Device")["objectId"], game.Cloud().currentDevice);
    EXPECT_EQ(game.Player()["CurrentDevice"], game.Cloud().CurrentDeviceHash());
    EXPECT_EQ(game.Player()["diamonds"], ParseWorld::kStartDiamonds);
    // Making the rows isn't loading. DataLoaded comes with the next sync, which finds the row.
    EXPECT_EQ(game.loaded, 0);
    game.Win(3);
    game.Sync();
    EXPECT_EQ(game.Player()["maxDoneLevel"], 3);
    EXPECT_EQ(game.loaded, 1);
}

TEST(CloudManager, ANewPlayerBringsWhatWasAnsweredBefore) {
    ParseWorld game;
    // Answered before there is a player to whom it could belong. It has to outlast the restart and
    // go out once the player has a row, and then leave the waiting list.
    game.Cloud().Db().SendAdsConsentResult(false);
    game.Restart();
    game.Cloud().StartSync(true);
    game.Pass(5);
    EXPECT_EQ(game.tables.Only("Consent")["accepted"], false);
    EXPECT_THAT(game.Cloud().consentLogs, IsEmpty());
}

TEST(CloudManager, AReinstalledGameGetsItsProgressBack) {
    SyncedGame game;
    game.Win(3);
    // Written to the row only, so the game has to take the league over in the sync and find it
    // again after reinstalling.
    game.Player()["competitionLeague"] = 4;
    game.Sync();
    game.ReinstallAndStart();
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 3);
    EXPECT_EQ(game.Cloud().competitionLeague, 4);
    EXPECT_EQ(game.Cloud().MaxDoneLevel(), 3);
    EXPECT_FALSE(game.Cloud().IsComparing());
    // The old rows were found by the device. A second row would mean that the game had taken the
    // player for a new one.
    EXPECT_EQ(game.tables.classes["Player"].size(), 1);
    EXPECT_EQ(game.tables.classes["Device"].size(), 1);
}

// Otherwise the next run takes the player for its own and writes a fresh game over the progress.
TEST(CloudManager, AFoundPlayerIsComparedEvenAfterARestart) {
    SyncedGame game;
    game.Win(3);
    game.Sync();
    // The connection breaks at the moment the player's row is asked for. The device's answer has
    // come by then, so the game knows who the player is but not how far the progress goes.
    game.tables.onAsked = [&](const std::string& asked) {
        if (asked == "GET Player") game.tables.isLost = true;
    };
    game.tables.delay = 0.5f;
    // Each answer takes half a second. After 0.9 s the player's id is there and the level is still
    // 0, which is the state the restart has to cope with.
    game.ReinstallAndStart(0.9f);
    EXPECT_FALSE(game.Cloud().playerId.empty());
    EXPECT_EQ(game.Cloud().MaxDoneLevel(), 0);
    game.tables.onAsked = nullptr;
    game.tables.isLost = false;
    game.Restart();
    game.Start();
    EXPECT_EQ(game.Cloud().MaxDoneLevel(), 3);
    EXPECT_EQ(game.Player()["maxDoneLevel"], 3);
}

TEST(CloudManager, WhoHasPlayedOnBothSidesChooses) {
    for (bool server : {true, false}) {
        SCOPED_TRACE(server);
        SyncedGame game;
        game.Win(3);
        game.Sync();
        // The row now has level 8 and 900 diamonds from another device, and this game goes on to
        // level 4. Neither side may be overwritten without asking.
        game.PlayElsewhere(8, 900);
        game.Player()["competitionLeague"] = 2;
        game.Cloud().competitionLeague = 5;
        game.Win(4);
        game.Sync();
        ASSERT_TRUE(game.Cloud().cachedServerProgress);
        EXPECT_EQ(game.Cloud().MaxDoneLevel(), 4);
        game.Diamonds().AddRealDiamondsToUser(100);  // bought while the question is open
        game.Sync();
        EXPECT_EQ(game.Player()["maxDoneLevel"], 8) << "nothing is decided yet";
        EXPECT_EQ(game.Player()["diamonds"], 900);

        // The choice of the server means the row as it is when the choice is carried out, level 9
        // and 950 diamonds, not the 8 and 900 the player was shown.
        game.PlayElsewhere(9, 950);  // the other device goes on meanwhile
        const PlayerData row = *game.Cloud().cachedServerProgress;
        if (server)
            game.Cloud().Manager().ApplyServerData(row, true);
        else
            game.Cloud().Manager().ApplyLocalData(row);
        EXPECT_FALSE(game.Cloud().cachedServerProgress);
        game.Pass(5);
        game.Sync();
        EXPECT_EQ(game.Player()["maxDoneLevel"], server ? 9 : 4);
        EXPECT_EQ(game.Cloud().MaxDoneLevel(), server ? 9 : 4);
        EXPECT_EQ(game.Player()["competitionLeague"], server ? 2 : 5);
        EXPECT_EQ(game.Cloud().competitionLeague, server ? 2 : 5);
        EXPECT_EQ(game.Player()["diamonds"], server ? 950 : 500);
        EXPECT_EQ(game.Player()["realDiamond"], 100);
        // The 100 bought diamonds are kept whichever side wins: 950 and 100 make 1050, 500 and 100
        // make 600.
        EXPECT_EQ(game.Cloud().DiamondCount(), server ? 1050 : 600);
        EXPECT_EQ(game.Player()["CurrentDevice"], game.Cloud().CurrentDeviceHash());
    }
}

TEST(CloudManager, OldFilesDontOverwriteTheRowButWhatIsClearedHereDoes) {
    for (bool isCleared : {false, true}) {
        SCOPED_TRACE(isCleared);
        SyncedGame game;
        game.Win(200);
        game.Sync();
        if (isCleared) {
            // Offline, so the clearing can't reach the row now. It has to be remembered over the
            // restart and then lower the row from 200 to 0 without a question.
            Device::SetNetwork(NetworkReach::None);
            game.Cloud().ClearProgressData();
            App::SaveData().maxDoneLevel.SetValue(0);
        } else {
            // This stands for an old save: 60 is behind the row's 200 and nothing was cleared, so
            // the row stays and the player is asked.
            game.Win(60);
            game.Cloud().SaveLocalData();
        }
        game.Restart();
        game.Start();
        EXPECT_EQ(game.Cloud().cachedServerProgress != nullptr, !isCleared);
        EXPECT_EQ(game.Player()["maxDoneLevel"], isCleared ? 0 : 200);
    }
}

TEST(CloudManager, OnlyWhoHasSomethingToLoseIsAsked) {
    struct Case {
        int localDiamonds, bought, level, diamonds, realDiamonds;
        bool isAsked;
    };
    // No level is done here in any case. 500 or 2000 diamonds that weren't bought are given up
    // without a question, 600 are not. 500 with 1500 bought make 2000 as well, yet they do lead to
    // a question. A row with no level and 500 diamonds has nothing to lose either, until it holds
    // 300 real ones.
    for (const Case& one :
         {Case{500, 0, 8, 900, 0, false}, Case{2000, 0, 8, 900, 0, false}, Case{600, 0, 8, 900, 0, true},
          Case{500, 1500, 8, 900, 0, true}, Case{600, 0, 0, 500, 0, false}, Case{600, 0, 0, 500, 300, true}}) {
        SCOPED_TRACE(testing::PrintToString(std::vector{one.localDiamonds, one.bought, one.level, one.realDiamonds}));
        SyncedGame game;
        game.PlayElsewhere(one.level, one.diamonds);
        game.Player()["realDiamond"] = one.realDiamonds;
        game.Diamonds().virtDiamondsCount = one.localDiamonds;
        game.Diamonds().realDiamondCount = one.bought;
        game.Sync();
        EXPECT_EQ(game.Cloud().cachedServerProgress != nullptr, one.isAsked);
    }
}

// An answer that was on its way when the player chose is about what was before.
TEST(CloudManager, AChoiceIsNotAskedForAgain) {
    SyncedGame game;
    game.Win(3);
    game.Sync();
    game.PlayElsewhere(8, 900);
    int asked = 0;
    game.Cloud().EventChooseProgress.Add(nullptr, [&] { ++asked; });
    game.Sync();
    game.tables.delay = 1;
    game.Cloud().StartSync(false);
    // The row's answer takes a second, so the choice falls while it is on its way. When it arrives
    // it still shows the other device's game, and must neither raise the question again nor undo
    // the choice.
    game.Pass(0.5f);
    game.Cloud().Manager().ApplyLocalData(*game.Cloud().cachedServerProgress);
    game.Pass(10);
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(game.Player()["maxDoneLevel"], 3);
}

// Which may have diamonds here that its row lacks.
TEST(CloudManager, AnotherDevicesGameIsTakenOnce) {
    SyncedGame game;
    game.Win(3);
    game.Sync();
    game.PlayElsewhere(8, 900);
    game.Sync();
    int taken = 0;
    int others = 0;
    game.Cloud().EventOtherProgressApply.Add(nullptr, [&] { ++taken; });
    game.Cloud().EventOtherPlayerApply.Add(nullptr, [&] { ++others; });
    // The row is taken over here but the result can't be written. The next sync has to write it
    // without applying the row a second time, which would also tell the listeners twice.
    game.tables.refused = "PUT Player";
    game.Diamonds().AddDiamondsToUser(50);
    game.Cloud().Manager().ApplyServerData(*game.Cloud().cachedServerProgress, true);
    game.Pass(5);
    game.tables.refused.clear();
    game.Sync();
    EXPECT_EQ(taken, 1);
    EXPECT_EQ(others, 0) << "the player is the same";
    // The 50 diamonds were added while the question was open and come on top of the row's 900.
    EXPECT_EQ(game.Player()["diamonds"], 950);
}

// What is won here after the player's choice isn't given up for a row that couldn't be read when it was made.
TEST(CloudManager, AChoiceHoldsForTheNextReadingOnly) {
    // The four things that may happen to the reading that follows a choice: it is refused, there
    // is no network, the game goes on as another player, or the game here has passed the row's
    // level 8.
    enum { Fails, NoNetwork, OtherPlayer, IsBehind };
    for (int then : {Fails, NoNetwork, OtherPlayer, IsBehind}) {
        SCOPED_TRACE(then);
        SyncedGame game;
        game.Win(3);
        game.Sync();
        game.PlayElsewhere(8, 900);
        game.Sync();
        if (then == Fails) game.tables.refused = "GET Player";
        if (then == NoNetwork) Device::SetNetwork(NetworkReach::None);
        game.Cloud().Manager().ApplyServerData(*game.Cloud().cachedServerProgress, true);
        if (then == OtherPlayer)
            game.Cloud().Manager().GoOnAs(game.tables.Add("Player", {{"maxDoneLevel", 5}, {"CurrentDevice", "AA-BB"}}));
        if (then == IsBehind) game.Win(9);
        game.Pass(5);
        game.tables.refused.clear();
        Device::SetNetwork(NetworkReach::Local);
        // In all four cases the old choice has lapsed. Level 9 stays, and the difference from the
        // row leads to a new question instead of being settled by the earlier answer.
        game.Win(9);
        game.Sync();
        EXPECT_EQ(game.Cloud().MaxDoneLevel(), 9);
        EXPECT_TRUE(game.Cloud().cachedServerProgress);
    }
}

// What was asked, chosen or sent before is about the other player.
TEST(CloudManager, WhoGoesOnAsAnotherPlayerChoosesAnew) {
    for (bool hasChosen : {true, false}) {
        SCOPED_TRACE(hasChosen);
        SyncedGame game;
        game.Win(3);
        game.Sync();
        game.PlayElsewhere(8, 900);
        game.Sync();
        // The row carries this device's own hash, so it doesn't look like a game from elsewhere.
        // It still has to be asked about, because the player is a different one.
        std::string account = game.tables.Add(
            "Player", {{"maxDoneLevel", 9}, {"diamonds", 700}, {"CurrentDevice", game.Cloud().CurrentDeviceHash()}});
        game.tables.delay = 1;
        // With a delay of a second, what this choice sets off is still under way when the player
        // changes. It must not write level 3 over the account's 9.
        if (hasChosen) game.Cloud().Manager().ApplyLocalData(*game.Cloud().cachedServerProgress);
        game.Cloud().Manager().GoOnAs(account);
        game.Sync();
        EXPECT_EQ(game.Player()["maxDoneLevel"], 9);
        ASSERT_TRUE(game.Cloud().cachedServerProgress);
        EXPECT_EQ(game.Cloud().cachedServerProgress->objectId, account);
        int others = 0;
        game.Cloud().EventOtherPlayerApply.Add(nullptr, [&] { ++others; });
        game.Cloud().Manager().ApplyServerData(*game.Cloud().cachedServerProgress, true);
        game.Sync();
        // Taking over another player's row is told through this event, unlike taking over the same
        // player's row from another device.
        EXPECT_EQ(others, 1);
    }
}

TEST(CloudManager, TwoPlayersMayGetTheSameGift) {
    SyncedGame game;
    int gifts = 0;
    // Somebody has to listen to OnGift, or gifts stay in the row and aren't handed out.
    App::Models().user->OnGift.Add(nullptr, [](const auto&) {});
    game.Cloud().EventAddSomeBatch.Add(nullptr, [&](const std::string&) { ++gifts; });
    game.Player()["extraBoosters"] = "[1:3]";
    // The first player's row can't be emptied, so its gift is remembered as handed out. The second
    // player's gift has the same text and must not be mistaken for it.
    game.tables.refused = "PUT Player";
    game.Sync();
    game.tables.refused.clear();
    game.Cloud().Manager().GoOnAs(game.tables.Add("Player", {{"maxDoneLevel", 9}, {"extraBoosters", "[1:3]"}}));
    game.Sync();
    EXPECT_EQ(gifts, 2);
}

TEST(CloudManager, OneSyncAtATime) {
    SyncedGame game;
    game.tables.asked.clear();
    game.tables.delay = 1;
    // The first call starts a sync that waits a second for its answer. The four others come within
    // half a second and are merged into one sync after it, which makes two readings in all.
    for (int i = 0; i < 5; ++i) {
        game.Cloud().StartSync(false);
        game.Pass(0.1f);
    }
    EXPECT_EQ(game.tables.Count("GET Player"), 1);
    game.Pass(10);
    EXPECT_EQ(game.tables.Count("GET Player"), 2) << "what was asked for meanwhile follows, once";
}

TEST(CloudManager, WithoutAnAnswerTheGameGoesOn) {
    ParseWorld game;
    game.tables.isLost = true;
    int loaded = 0;
    game.Cloud().Manager().DataLoaded.Add(nullptr, [&] { ++loaded; });
    game.Cloud().StartSync(true);
    game.Pass(5);
    // DataLoaded is raised although nothing was loaded, since the game would otherwise wait for it
    // for good. A later sync still finds or makes the player.
    EXPECT_EQ(loaded, 1);
    EXPECT_THAT(game.tables.asked, IsEmpty());
    game.tables.isLost = false;
    game.Sync();
    EXPECT_FALSE(game.Cloud().playerId.empty());
}

TEST(CloudManager, RemnantsAreRemovedAndTheSearchStartsOverOnce) {
    SyncedGame game;
    game.Win(3);
    game.Cloud().competitionLeague = 4;
    // The player's row vanishes while the device row still points to it. The old device row has to
    // go as well, and the new rows are filled from the progress here.
    game.tables.classes["Player"].clear();
    game.Sync();
    EXPECT_EQ(game.Player()["maxDoneLevel"], 3) << "the same player, with a new row";
    EXPECT_EQ(game.Player()["competitionLeague"], 4);
    EXPECT_EQ(game.tables.classes["Device"].size(), 1);

    // A device row that names no player is useless for the search, so it is replaced and not
    // joined by a second one.
    game.tables.Only("Device")["playerId"] = Json();
    game.ReinstallAndStart();
    EXPECT_EQ(game.tables.classes["Device"].size(), 1);
    EXPECT_FALSE(game.Cloud().playerId.empty());

    // The player's row disappears whenever it is asked for, so no search can succeed. Starting
    // over without a limit would send requests for the whole minute; two readings are the most
    // that is allowed.
    game.tables.onAsked = [&](const std::string& asked) {
        if (asked == "GET Player") game.tables.classes["Player"].clear();
    };
    game.tables.asked.clear();
    game.Sync();
    game.Pass(60);
    EXPECT_LE(game.tables.Count("GET Player"), 2);
}

TEST(CloudManager, APlayerWhoseDeviceWasntStoredKeepsTheRow) {
    ParseWorld game;
    // The connection breaks after the request for a player row is sent. That request still gets
    // its answer, but the device can't be stored any more.
    game.tables.onAsked = [&](const std::string& asked) {
        if (asked == "POST Player") game.tables.isLost = true;
    };
    game.Cloud().StartSync(true);
    game.Pass(5);
    std::string id = game.Cloud().playerId;
    EXPECT_FALSE(id.empty());
    EXPECT_TRUE(game.Cloud().currentDevice.empty());
    game.tables.onAsked = nullptr;
    game.tables.isLost = false;
    game.Sync();
    // The sync stores the device for the player it already has. Starting from the beginning would
    // make a second player row.
    EXPECT_EQ(game.Player()["objectId"], id);
    EXPECT_FALSE(game.Cloud().currentDevice.empty());
}

TEST(CloudManager, WhoClearsEverythingBeginsAnewAlsoInTheMiddleOfASync) {
    SyncedGame game;
    game.Win(3);
    game.Sync();
    std::string old = game.Cloud().playerId;
    game.tables.delay = 1;
    game.Cloud().StartSync(false);
    // Half of the answer's delay has passed, so the old player's row arrives after everything was
    // cleared. It must not bring level 3 back into the new game.
    game.Pass(0.5f);
    game.Cloud().ClearAllData();
    App::SaveData().ClearSavedData(true);
    game.Cloud().StartSync(true);
    game.Pass(10);
    EXPECT_NE(game.Player()["objectId"], old);
    EXPECT_EQ(game.Player()["maxDoneLevel"], 0);
    EXPECT_EQ(game.Cloud().MaxDoneLevel(), 0);
    game.ReinstallAndStart();
    // No row of the old player is left, and the reinstalled game finds the new one through its
    // device instead of adding another.
    EXPECT_EQ(game.tables.classes["Player"].size(), 1) << "the device is known again";
}

// What is cleared meanwhile stays with the new game.
TEST(CloudManager, LeavingAnAccountLeavesItAsItWas) {
    SyncedGame game;
    game.Win(3);
    game.Diamonds().AddDiamondsToUser(1500);
    game.Sync();
    std::string old = game.Cloud().playerId;
    Json& account = game.tables.classes["Player"][old];
    // The same id on both sides makes the game count as signed in to this account.
    account["appleUID"] = game.Cloud().appSignInUID = "apple";
    // The listener clears the diamonds in the middle of leaving. This has to strike the new game,
    // which goes back to 500, and not the account with its 500 and 1500.
    game.Cloud().Manager().EventAppleDisconnected.Add(nullptr, [&] { game.Diamonds().ClearAllDiamonds(); });
    game.Cloud().Manager().DisconnectAppleSignIn();
    game.Cloud().StartSync(false);
    game.Pass(10);
    game.Sync();
    EXPECT_EQ(account["diamonds"], 2000);
    EXPECT_EQ(account["maxDoneLevel"], 3);
    const Json& present = game.tables.classes["Player"][game.Cloud().playerId];
    EXPECT_NE(present["objectId"], old);
    EXPECT_EQ(present["diamonds"], 500);
    EXPECT_EQ(present["maxDoneLevel"], 0);
    EXPECT_EQ(game.Cloud().DiamondCount(), 500);
}

TEST(CloudManager, WhoIsStillToChooseLeavesNoAccount) {
    SyncedGame game;
    game.Win(3);
    game.Sync();
    game.Player()["fbId"] = game.Cloud().facebookUserId = "robin";
    game.Player()["fbActive"] = true;
    game.PlayElsewhere(9, 700);
    // The other device's game opens the question, and the sign-out is asked for before it is
    // answered.
    game.Sync();
    ASSERT_TRUE(game.Cloud().cachedServerProgress);
    int failures = 0;
    game.Cloud().EventFBLogOutFailed.Add(nullptr, [&] { ++failures; });
    game.Cloud().Manager().DisconnectFb();
    game.Pass(10);
    // The sign-out is refused and told once. The question stays open and the row is as it was, so
    // nothing is lost whichever side is chosen later.
    EXPECT_EQ(failures, 1);
    EXPECT_TRUE(game.Cloud().cachedServerProgress);
    EXPECT_EQ(game.Player()["maxDoneLevel"], 9);
}

// The row may be read between a message that tells of the session and the answer to it.
TEST(CloudManager, ASessionCountsOnce) {
    SyncedGame game;
    int before = game.Player()["sessionsCount"];
    // One session that the row hasn't heard of yet. If the row already contains it when it is
    // read, adding it again would make the count too high by one.
    game.Cloud().offlineSessionsCount = 1;
    game.tables.delay = 0.5f;
    game.Diamonds().AddDiamondsToUser(5);
    game.Pass(0.7f);
    game.Cloud().StartSync(false);
    game.Pass(5);
    EXPECT_EQ(game.Player()["sessionsCount"], before + 1);
}

// The row never heard of the last one.
TEST(CloudManager, TheLaterDailyBonusHoldsWithItsPlaceInTheStreak) {
    SyncedGame game;
    game.Player()["smdbDate"] = "12/18/2024 00:00:00";
    game.Player()["smdbIndex"] = 3;
    game.Sync();
    // The row has the later bonus at first, so its index 3 is taken over.
    EXPECT_EQ(game.Cloud().smartDailyBonusIndex, 3);
    // Now the game here is one day ahead. Its date and index have to win together, since a date
    // from one side with the index of the other would break the streak.
    game.Cloud().smartDailyBonusDate = "12/19/2024 00:00:00";
    game.Cloud().smartDailyBonusIndex = 4;
    game.Sync();
    EXPECT_EQ(game.Player()["smdbIndex"], 4);
    EXPECT_EQ(game.Player()["smdbDate"], "12/19/2024 00:00:00");
    EXPECT_EQ(game.Cloud().smartDailyBonusIndex, 4);
}

TEST(CloudManager, WhoAsksForTheConfigurationMeanwhileSharesTheAnswer) {
    SyncedGame game;
    int answers = 0;
    ParseDB& db = game.Cloud().Db();
    for (int round = 1; round <= 2; ++round) {
        // The three questions of a round share one request and each gets the answer. The second
        // round asks the backend again, so the answer isn't kept for later callers.
        for (int i = 0; i < 3; ++i) db.GetConfig(nullptr, [&](const Json&) { ++answers; }, {});
        game.Pass(1);
        EXPECT_EQ(answers, 3 * round);
        EXPECT_EQ(game.tables.Count("GET config"), round);
    }
    game.tables.isLost = true;
    int failures = 0;
    for (int i = 0; i < 3; ++i) db.GetConfig(nullptr, {}, [&] { ++failures; });
    game.Pass(1);
    // Sharing holds for failures too: all three are told, and none is left waiting.
    EXPECT_EQ(failures, 3);
}

TEST(CloudManager, AGiftIsHandedOutOnce) {
    SyncedGame game;
    std::vector<std::string> gifts;
    game.Cloud().EventAddSomeBatch.Add(nullptr, [&](const std::string& text) { gifts.push_back(text); });
    game.Player()["extraBoosters"] = "[1:3]";
    game.Sync();
    EXPECT_THAT(gifts, IsEmpty()) << "as long as nobody takes them";
    EXPECT_EQ(game.Player()["extraBoosters"], "[1:3]");

    // A restarted game has new objects without listeners, so both have to be added again before
    // the sync starts.
    auto take = [&] {
        App::Models().user->OnGift.Add(nullptr, [](const auto&) {});
        game.Cloud().EventAddSomeBatch.Add(nullptr, [&](const std::string& text) { gifts.push_back(text); });
    };
    // Only the reading of the player gets through, and whatever is asked next is lost as well. So
    // the gift is read and handed out, but the row can't be emptied.
    game.tables.onAsked = [&](const std::string& asked) { game.tables.isLost = asked == "GET Player"; };
    game.Restart();
    take();
    game.Start();
    game.tables.onAsked = nullptr;
    game.tables.isLost = false;
    EXPECT_THAT(gifts, ElementsAre("[1:3]"));
    EXPECT_EQ(game.Player()["extraBoosters"], "[1:3]") << "emptying it has failed";
    game.Restart();
    take();
    game.Start();
    // The row still held the same text in this run. That it was handed out must have been kept
    // over the restart, so this time the row is only emptied.
    EXPECT_THAT(gifts, ElementsAre("[1:3]"));
    EXPECT_EQ(game.Player()["extraBoosters"], "");
    // Once the row has been emptied, an equal text is a new gift and is handed out again.
    game.Player()["extraBoosters"] = "[1:3]";
    game.Sync();
    EXPECT_THAT(gifts, ElementsAre("[1:3]", "[1:3]")) << "a new one may be the same";
}

TEST(CloudManager, WithoutABackendNothingIsSent) {
    ParseWorld game;
    AppSettings::Instance().backendUrl = "";
    game.Cloud().StartSync(true);
    game.Win(3);
    game.Cloud().ClearProgressData();
    // A whole minute, so that attempts repeated later would show up as well as those made at once
    // by the sync, the win or the clearing.
    game.Pass(60);
    EXPECT_THAT(game.tables.asked, IsEmpty());
    EXPECT_TRUE(game.Cloud().IsCloudCreated());
}
