// Out of moves: what the player is offered, and what comes of it.

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/DiamondsCheck.h"
#include "backend/VellCloudMain.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "data/abtests/ABTestingModel.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/base/Device.h"
#include "engine/scene/Clock.h"
#include "engine/ui/Button.h"
#include "play/DrawnLevel.h"
#include "play/PlayedBoard.h"
#include "play/ScreenPlaces.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "screens/prefail/PrefailDialog.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "views/UIManager.h"

namespace {

// A level of one move, which doesn't meet its goal.
struct LastMove : GamePlayer {
    // Plays up to the offer: writes the level, sets the progress, runs the optional command, then
    // sets the diamonds, makes the single move and waits. The diamonds come after the command, so
    // the balance is the given one whatever that command has changed.
    explicit LastMove(int diamonds, const std::string& before = "") {
        auto level = DrawnLevel::Json::parse(
            DrawnLevel::Write({"1234512", "2345123", "3451234", "4512345", "5123451", "1203512", "0010123"}));
        // One move can't clear 999 pieces, so the swap below is sure to end in the offer.
        level["GL"] = {{"MS", 1}, {"TS", {{{"E", 1}, {"C", 0}, {"CNT", 999}}}}};
        std::ofstream(file) << level;
        Do("set Data.MaxDoneLevel 30");
        if (!before.empty()) Do(before);
        Do("wait 1");
        SetDiamonds(diamonds);
        Do("level " + file);
        Do("swap 2 1 2 0");
        WaitForOffer();
    }
    ~LastMove() { std::filesystem::remove(file); }

    // Also used after a later Prelose(). The offer may take a while, as the board comes to rest
    // first, hence the 30 seconds. The second after it gives the dialog time to open before
    // anything is clicked.
    void WaitForOffer() {
        robot.Until([&] { return Dialog() == "PrefailDialog"; }, 30, "the offer");
        Do("wait 1");
    }
    // Adds a video worth 100 diamonds to the offer that is already open. The ads are initialized
    // after the configuration and the network are set, and the offer last, so that it looks at
    // them again. Configuration and network are global and outlive the player: a test that calls
    // this puts both back at its end.
    void OfferVideo() {
        AppConfig::RewardedAdConfigData() =
            RewardedAdConfigData(Json::parse(R"({"preDefeat": {"startLevel": 1, "count": 3, "reward": 100}})"));
        Do("service network on");
        App::Controllers().ads->Initialize();
        Do("wait 1");
        Offer().Initialize(1);
    }
    // Counts by the end of the type's name, so RowBomb, ColumnBomb and AreaBomb are all included.
    // The board should be at rest, or pieces still on their way make two counts hard to compare.
    size_t Bombs() {
        size_t bombs = 0;
        auto cells = Do("board")["cells"];
        for (const auto& piece : cells) bombs += piece["type"].get<std::string>().ends_with("Bomb") ? 1 : 0;
        return bombs;
    }
    // Takes the lowest dialog, not the top one, because a video or a question may lie above the
    // offer. If the lowest is something else, the cast throws std::bad_cast.
    static PrefailDialog& Offer() {
        return dynamic_cast<PrefailDialog&>(*UIManager::DialogManager().Dialogs().front());
    }

    // Set before the constructor's body runs, which already writes to it. The process id keeps
    // tests that run side by side from sharing a file.
    std::string file = testing::TempDir() + "/last-move-" + std::to_string(getpid()) + ".json";
};

}  // namespace

TEST(OutOfMoves, GoingOnCostsMoreAndBringsMoreEachTime) {
    // Exactly two prices and one diamond less than the third: 3399 - 900 = 2499, then 2499 - 1150
    // = 1349, while the third time costs 1350.
    LastMove player(900 + 1150 + 1349);
    EXPECT_EQ(player.Text("PlayOn/Price"), "900");
    EXPECT_FALSE(player.IsSeen("Bombs/1"));
    player.Do("click PlayOn");
    player.robot.Until([&] { return player.Level()["moves"] == 5; }, 5, "five moves");
    player.Do("settle");
    EXPECT_EQ(player.Level()["state"], "Play");
    EXPECT_EQ(player.Diamonds(), 1150 + 1349);
    EXPECT_EQ(App::Location()->continuesUsed, 1);
    EXPECT_EQ(player.Dialog(), "");

    size_t bombs = player.Bombs();
    // Ends the level directly, without playing the five moves, so the bombs counted just before
    // are still the ones on the board.
    App::Location()->Prelose();
    player.WaitForOffer();
    EXPECT_EQ(player.Text("PlayOn/Price"), "1150");
    EXPECT_TRUE(player.IsSeen("Bombs/1"));
    EXPECT_FALSE(player.IsSeen("Bombs/2"));
    player.Do("click PlayOn");
    player.Do("wait 4");
    player.Do("settle");
    // Both counts are taken on a settled board, so the difference is the one bomb that the second
    // offer promised.
    EXPECT_EQ(player.Bombs(), bombs + 1);

    App::Location()->Prelose();
    player.WaitForOffer();
    player.Do("click PlayOn");
    player.Do("wait 1");
    EXPECT_EQ(player.Diamonds(), 1349) << "one diamond is missing";
    // Without enough diamonds nothing is taken and the level isn't lost: it stays paused under the
    // store.
    EXPECT_EQ(player.Level()["state"], "Pause");
    EXPECT_EQ(player.Dialog(), "StoreDialog");
}

TEST(OutOfMoves, GivingUpLosesTheLevel) {
    LastMove player(500);
    EXPECT_EQ(player.Level()["state"], "Pause");
    player.Do("click GiveUp");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Level()["state"], "Lose");
}

TEST(OutOfMoves, ALevelIsWonWhenCoralTakesTheLastPieceAfterTheLastMove) {
    PlayedBoard player;
    auto level = DrawnLevel::Json::parse(DrawnLevel::Write({"#######", "213244s", "1322544", "0010364"}));
    level["GL"] = {{"MS", 1}, {"TS", {{{"E", 1}, {"C", 4}, {"CNT", 2}}}}};
    player.Start(level.dump());
    // One of the two wanted pieces is gone before the player's move, so the single move has to end
    // with the last one being taken.
    EXPECT_EQ(player.Level()["goals"][0]["left"], 1) << "it has grown once";
    player.Do("swap 2 0 3 0");
    // Stops at the first state other than Play. A pause for the offer before the win would be
    // caught here and fail the check below.
    player.robot.Until([&] { return player.Level()["state"] != "Play"; }, 5, "the decision");
    EXPECT_EQ(player.Level()["state"], "CompletedMode");
}

// The panel with the diamonds takes the blocker away as soon as their count has changed.
TEST(OutOfMoves, WhoIsPayingForMovesCantGiveUp) {
    LastMove player(2000);
    Subscriptions paid;
    // Clicks the exit button from inside the notice that the payment went through. The button is
    // called directly, as a touch might still be stopped by the blocker. The click has to do
    // nothing: 2000 - 900 = 1100 are left and the level goes on with five moves. The subscription
    // is held until the end of the test.
    paid += VellCloudHelper::Cloud().EventDiamondsSuccess.Add([](const std::string& forWhat) {
        if (forWhat == CloudDiamondsManager::BuySomething) LastMove::Offer().exitButton->Click();
    });
    player.Do("click PlayOn");
    player.Do("wait 4");
    EXPECT_EQ(player.Diamonds(), 1100);
    EXPECT_EQ(player.Level()["state"], "Play");
    EXPECT_EQ(player.Level()["moves"], 5);
}

TEST(OutOfMoves, ThePlayerSeesTheLastPiecesComeToRest) {
    GamePlayer player;
    player.Do("set Data.MaxDoneLevel 30");
    player.Do("level 14");
    // The offer is put off for a moment in which the board takes no touches. Escape in that time
    // must neither bring it early nor cancel it: after about 0.6 seconds there is no dialog, after
    // about 0.8 there is.
    App::Location()->Prelose();
    player.Do("wait 0.1");
    EXPECT_THAT(player.ErrorOf("click Slot1/Booster"), testing::HasSubstr("covered"));
    player.Do("key Escape");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Dialog(), "");
    player.Do("wait 0.2");
    EXPECT_EQ(player.Dialog(), "PrefailDialog");
}

TEST(OutOfMoves, WhoWouldLoseMoreIsAskedAgainOnce) {
    // Each round needs a level of its own, as one ends in play and the other in a loss.
    for (bool playsOn : {true, false}) {
        LastMove player(2000, "compete 1 30");
        player.Do("click PrefailDialog/Panel/GiveUp");
        player.Do("wait 0.5");
        EXPECT_EQ(player.Dialog(), "PredefeatReAskDialog");
        EXPECT_EQ(player.Text("AtStake/Multiplier/Now/Count"), "x30");
        EXPECT_FALSE(player.IsSeen("AtStake/WinStreak"));
        if (playsOn)
            player.Do("click PlayOn");  // of the offer below it
        else
            player.Do("key Escape");
        // Going on has to pay and bring the moves first, while giving up takes effect almost at
        // once.
        player.Do(playsOn ? "wait 4" : "wait 0.5");
        EXPECT_EQ(player.Level()["state"], playsOn ? "Play" : "Lose");
        EXPECT_FALSE(player.IsSeen("PredefeatReAskDialog"));
        EXPECT_FALSE(player.IsSeen("PrefailDialog"));
    }
    // With a multiplier of 1 there is no second question: the first GiveUp already loses the
    // level.
    LastMove player(2000, "compete 1 1");
    player.Do("click GiveUp");
    player.Do("wait 0.5");
    EXPECT_EQ(player.Level()["state"], "Lose") << "a single one is nothing to lose";
}

TEST(OutOfMoves, AWatchedVideoPaysWhateverHasBecomeOfTheOffer) {
    for (bool leaves : {false, true}) {
        // 850 is less than the price of 900, and the 100 for the video lift it to 950. So the
        // PlayOn further down works just because the video was paid.
        LastMove player(850);
        player.OfferVideo();
        EXPECT_EQ(player.Text("Video/Text"), "+100");
        player.Do("click Video");
        player.Do("wait 1");
        // Closes the offer while the video is still running. The reward must not depend on the
        // dialog that started it.
        if (leaves) LastMove::Offer().ForceClose();
        player.Do("wait 12");
        EXPECT_EQ(player.Diamonds(), 950);
        if (!leaves) {
            EXPECT_FALSE(player.IsSeen("Video"));
            EXPECT_EQ(Clock::Scale(), 0) << "the level still stands still";
            player.Do("click PlayOn");
            player.Do("wait 4");
            EXPECT_EQ(player.Level()["state"], "Play");
        }
        // The next round and the next tests would otherwise begin with this configuration and
        // network.
        AppConfig::RewardedAdConfigData() = {};
        Device::SetNetwork({});
    }
}

// Before the game says that there is no reward, or after that.
TEST(OutOfMoves, WhoLeavesAVideoEarlyCanPlayOnAtOnce) {
    LastMove player(0);
    player.OfferVideo();
    player.Do("service ads declined");
    // Tries eight moments from 0 to about 0.7 seconds after the video's end, so that the click
    // falls before the message about the missing reward in some rounds and after it in others.
    for (float moment = 0; moment < 0.8f; moment += 0.1f) {
        SCOPED_TRACE(moment);
        // Set anew in each round, because the level is the same one throughout and going on gets
        // dearer each time.
        LastMove::SetDiamonds(9000);
        player.Do("click Video");
        player.robot.Until([&] { return player.Dialog() == "StandInAdDialog"; }, 3, "the video");
        player.robot.Until([&] { return player.Dialog() != "StandInAdDialog"; }, 10, "its end");
        player.robot.Pass(moment);
        // Here a refused click is allowed, as the message may already cover the button. The answer
        // is kept, and the click is made up for below once the message is closed.
        bool isPaid = player.robot.Do("click PlayOn")["ok"];
        player.AwaitDialog("InfoDialog");
        player.Do("key Escape");
        player.Do("wait 1");
        if (!isPaid) player.Do("click PlayOn");
        player.Do("wait 5");
        EXPECT_EQ(player.Dialog(), "");
        EXPECT_EQ(player.Level()["state"], "Play");
        // Exactly five: the click before the message and the one after it must not both have
        // bought moves.
        EXPECT_EQ(player.Level()["moves"], 5);
        // Uses up the moves without playing them, so that the next round starts from an offer
        // again.
        App::Location()->model->progress->turns.SetValue(0);
        App::Location()->Prelose();
        player.WaitForOffer();
    }
    AppConfig::RewardedAdConfigData() = {};
    Device::SetNetwork({});
}

TEST(OutOfMoves, WhoQuitsRightAfterAVideoIsPaid) {
    LastMove player(850);
    player.OfferVideo();
    player.Do("click Video");
    player.robot.Until([&] { return player.Dialog() == "StandInAdDialog"; }, 3, "the video");
    player.robot.Until([&] { return player.Dialog() == "PrefailDialog"; }, 10, "its end");
    // The video's button going away is the sign that the reward has arrived. Quitting comes right
    // after that, so the 850 + 100 must have been stored by then.
    player.robot.Until([&] { return !player.IsSeen("Video"); }, 2, "the reward");
    player.Do("quit");
    EXPECT_EQ(player.Do("get cloud.diamondCount")["value"], 950);
    AppConfig::RewardedAdConfigData() = {};
    Device::SetNetwork({});
}

TEST(OutOfMoves, TheLarkExplainsItToThoseWhoCanPay) {
    // One diamond less than the price of 900. The explanation needs both the money and test group
    // 2: 899 in group 2 gets none, 900 in group 1 gets none, 900 in group 2 gets it.
    LastMove player(899);
    AppConfig::SetTipsEnabled(true);
    App::Controllers().tips->Initialize();
    // Asking and showing are one call: when it returns true, the tips dialog is on its way. The
    // refused calls come first, so no dialog is open during them.
    auto explains = [] { return LevelHost::Current().ShowMovesTutorial([] {}, [] {}); };
    App::Models().abTesting->SetTestForceGroup(15, 2);
    EXPECT_FALSE(explains());
    player.SetDiamonds(player.Diamonds() + 1);
    App::Models().abTesting->SetTestForceGroup(15, 1);
    EXPECT_FALSE(explains());
    App::Models().abTesting->SetTestForceGroup(15, 2);
    EXPECT_TRUE(explains());
    player.Do("wait 2");
    EXPECT_EQ(player.Dialog(), "UITipsDialog");
    player.Do("click PlayOn");
    player.Do("wait 4");
    EXPECT_EQ(player.Level()["state"], "Play");
    EXPECT_EQ(player.Level()["moves"], 5);
}

TEST(DiamondsCheck, WithoutAnAnswerNothingIsBoughtAndItCanBeTriedAgain) {
    LastMove player(2000);
    DiamondsCheck check;
    int bought = 0;
    check.Start([&] { ++bought; });
    // A second start while the first still waits for its answer. After an error neither may buy.
    check.Start([&] { ++bought; });
    VellCloudHelper::Cloud().EventDiamondsSyncError();
    player.Do("wait 1");
    EXPECT_EQ(bought, 0);
    EXPECT_EQ(player.Dialog(), "NoInternetDialog");
    // The error must have ended the waiting, or this start would be ignored. The two starts count
    // as one, so bought goes from 0 to 1 and not to 2.
    check.Start([&] { ++bought; });
    check.Start([&] { ++bought; });
    player.Do("wait 1");
    EXPECT_EQ(bought, 1);
}

TEST(OutOfMoves, WhatIsAtStakeStaysInItsFrame) {
    GamePlayer player;
    player.Do("level 14");
    player.Do("dialog PredefeatReAskDialog/Hard");
    player.Do("wait 1");
    const SceneObject& night = *UIManager::DialogManager().TopDialog()->Object().Find("Panel/Night");
    Rect frame = PlaceOnScreen(night);
    // Checks each visible stake against the left and right edge of the panel; touching the edge is
    // allowed. Hidden ones are skipped, since their place doesn't matter.
    for (const SceneObject* stake : night.Find("Room/AtStake")->Children()) {
        if (!stake->Active()) continue;
        EXPECT_GE(PlaceOnScreen(*stake).x, frame.x) << stake->Name();
        EXPECT_LE(PlaceOnScreen(*stake).Right(), frame.Right()) << stake->Name();
    }
}
