// Diamonds between this device and the player's row. Each counts once, whatever gets lost on the way.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <random>

#include "ParseWorld.h"
#include "backend/CloudManager.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/UserData.h"
#include "engine/base/Device.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum UseDiamondsCallbackResult;

namespace {

// A player with 500 diamonds whose wallet and row already agree. The wallet is initialised before
// the sync starts, and the requests of this start are forgotten, so a test begins with nothing
// under way. Simulated time moves only in Pass, which lets a test stop between a request and its
// answer.
struct Purse : ParseWorld {
    Purse() {
        Wallet().Initialize();
        Cloud().StartSync(true);
        Pass(5);
        tables.asked.clear();
    }
    static SyncedDiamonds& Wallet() { return *App::Models().user->coins; }
    // The same order as in the constructor, but on what the device has stored. Purchases whose
    // answer is still missing lose their callback here.
    void RestartWithWallet() {
        Restart();
        Wallet().Initialize();
        Cloud().StartSync(true);
        Pass(5);
    }
    void Use(int count) {
        // The callback holds this purse and may run during a later Pass, so results are checked
        // only after time has passed.
        Wallet().UseDiamonds(count, [this](UseDiamondsCallbackResult result) { results.push_back(result); });
    }
    // Free and paid diamonds lie in two columns. Their sum is what compares with the count of the
    // device.
    int Row() { return Player()["diamonds"].get<int>() + Player()["realDiamond"].get<int>(); }
    // The device and the row agree, and still do after another look.
    void ExpectBoth(int count) {
        // A change that is added twice often shows only at the next sync, so one round of
        // agreement isn't enough.
        for (int i = 0; i < 2; ++i) {
            Sync();
            EXPECT_EQ(Wallet().ViewValue(), count);
            EXPECT_EQ(Cloud().DiamondCount(), count);
            EXPECT_EQ(Row(), count);
        }
        // The part that the backend hasn't confirmed yet. Anything left here would be added to the
        // row once more later.
        EXPECT_EQ(Diamonds().extraDiamondCount, 0);
    }

    std::vector<UseDiamondsCallbackResult> results;
};

}  // namespace

TEST(WalletSync, WhatIsEarnedAndSpentReachesTheRow) {
    Purse purse;
    purse.Wallet().AddDiamonds(50);
    purse.Wallet().AddRealDiamonds(100);
    purse.Pass(2);
    EXPECT_EQ(purse.Player()["diamonds"], 550);
    EXPECT_EQ(purse.Player()["realDiamond"], 100);
    // Free diamonds go first: 550 free ones are used up, and the other 50 come from the 100 paid
    // ones.
    purse.Use(600);
    purse.Pass(2);
    EXPECT_THAT(purse.results, ElementsAre(Success));
    EXPECT_EQ(purse.Player()["diamonds"], 0);
    EXPECT_EQ(purse.Player()["realDiamond"], 50);
    purse.ExpectBoth(50);
}

TEST(WalletSync, ADiamondEarnedOfflineCountsOnce) {
    Purse purse;
    Device::SetNetwork(NetworkReach::None);
    purse.Wallet().AddDiamonds(50);
    purse.Pass(1);
    purse.Use(20);
    purse.Pass(1);
    // Offline, NoInternet still means that the diamonds are gone, so the count after the restart
    // is 500 + 50 - 20 = 530.
    EXPECT_THAT(purse.results, ElementsAre(NoInternet)) << "which has paid";
    purse.Restart();
    purse.Wallet().Initialize();
    EXPECT_EQ(purse.Wallet().ViewValue(), 530);
    purse.Cloud().StartSync(true);
    purse.ExpectBoth(530);
}

TEST(WalletSync, AnAnswerThatComesTooLateChangesNothing) {
    // The two delays lie on either side of the 15 seconds after which an answer is no longer
    // waited for.
    for (float delay : {14.0f, 16.0f}) {
        SCOPED_TRACE(delay);
        bool isTooLate = delay > 15;
        Purse purse;
        auto whileWritesAreSlow = [&](const std::function<void()>& act) {
            // Only writes to the player's row are slow. Reads stay quick, so the delay under test
            // is that of the write alone.
            purse.tables.onAsked = [&](const std::string& asked) {
                purse.tables.delay = asked == "PUT Player" ? delay : 0.1f;
            };
            act();
            purse.Pass(20);
            purse.tables.onAsked = nullptr;
            purse.tables.delay = 0.1f;
        };
        whileWritesAreSlow([&] { purse.Wallet().AddDiamonds(50); });
        // An earning stands whether its answer was in time or not. It is told again if need be,
        // but not added again.
        purse.ExpectBoth(550);
        whileWritesAreSlow([&] { purse.Use(20); });
        EXPECT_THAT(purse.results, ElementsAre(isTooLate ? Error : Success));
        // A purchase that ended in Error is given back, also in the row that had already taken it:
        // 550. One that was answered in time leaves 530.
        purse.ExpectBoth(isTooLate ? 550 : 530);
    }
}

// The row has it, and the game was killed before it heard so.
TEST(WalletSync, ARestartBeforeTheAnswerChangesNothing) {
    Purse earns;
    earns.tables.delay = 3;
    earns.Wallet().AddDiamonds(50);
    earns.Pass(5);
    // The write has arrived and its answer hasn't. The restarted device still takes the 50 for
    // untold and has to find out that the row contains them.
    EXPECT_EQ(earns.Row(), 550);
    earns.tables.delay = 0.1f;
    earns.RestartWithWallet();
    earns.ExpectBoth(550);

    Purse spends;
    spends.tables.delay = 3;
    spends.Use(20);
    spends.Pass(5);
    EXPECT_EQ(spends.Row(), 480);
    spends.tables.delay = 0.1f;
    spends.RestartWithWallet();
    EXPECT_THAT(spends.results, IsEmpty());
    // The callback never ran, so the player got nothing for the 20 diamonds. They return to the
    // device and to the row, which already stood at 480.
    spends.ExpectBoth(500);
}

// The row doesn't have it yet when the game is there again and reads it.
TEST(WalletSync, APurchaseThatArrivesAfterARestartIsGivenBack) {
    Purse purse;
    // A slow write is held back on its way: the row still shows 500 although the device has sent
    // the purchase.
    purse.tables.isSlow = true;
    purse.Use(20);
    purse.Pass(1);
    purse.tables.isSlow = false;
    EXPECT_EQ(purse.Row(), 500);
    purse.RestartWithWallet();
    purse.ExpectBoth(500);
    // 480 is also what the lost purchase would have left, 500 - 20. After the matter is settled
    // the same number must count as a real change by another device.
    purse.PlayElsewhere(0, 480);  // which is no echo any more
    purse.ExpectBoth(480);
}

TEST(WalletSync, ARowThatWasReadBeforeAPurchaseDoesntUndoIt) {
    Purse purse;
    purse.tables.delay = 1;
    purse.Cloud().StartSync(false);
    // The read takes a second. The purchase falls into its middle, so the answer after 1.1 seconds
    // still says 500.
    purse.Pass(0.5f);  // it is being read
    purse.Use(20);
    purse.Pass(0.6f);
    // The old 500 must not replace the 480 of the device while the purchase is open.
    EXPECT_EQ(purse.Cloud().DiamondCount(), 480);
    purse.Pass(5);
    EXPECT_THAT(purse.results, ElementsAre(Success));
    purse.ExpectBoth(480);
}

TEST(WalletSync, CorrectionsAlsoTake) {
    Purse purse;
    // Negative amounts go the same way as earnings: 500 - 100 = 400.
    purse.Wallet().AddDiamonds(-100);
    purse.Pass(2);
    purse.ExpectBoth(400);
    purse.Wallet().AddDiamonds(-1000);
    // The count stops at 0 instead of going to -600, and the row has to follow to the same 0.
    EXPECT_EQ(purse.Cloud().DiamondCount(), 0);
    purse.Pass(2);
    purse.ExpectBoth(0);
}

TEST(WalletSync, ARowWithoutCountsTakesThem) {
    Purse purse;
    // Negative counts mean that the row has none. The device then writes its own 500 + 50 rather
    // than adding 50 to -1.
    purse.Player()["diamonds"] = purse.Player()["realDiamond"] = -1;
    purse.Wallet().AddDiamonds(50);
    purse.Pass(2);
    purse.ExpectBoth(550);
}

// Whether or not it has told yet that it plays now.
TEST(WalletSync, WhatAnotherDeviceEarnsAndSpendsCounts) {
    Purse purse;
    // Another device has earned 200 that this one hasn't seen. The purchase is taken from the
    // row's 700, not from the 500 known here.
    purse.Player()["diamonds"] = 700;
    purse.Use(100);
    purse.Pass(2);
    EXPECT_EQ(purse.Row(), 600);
    EXPECT_EQ(purse.Wallet().ViewValue(), 600);

    Device::SetNetwork(NetworkReach::None);
    purse.Use(100);
    purse.Pass(1);
    purse.Wallet().AddDiamonds(30);
    purse.Pass(1);
    // Offline this device has changed its count by -100 + 30 = -70, while the row went from 600 to
    // 650. The difference is applied to the new row: 650 - 70 = 580.
    purse.Player()["diamonds"] = 650;
    purse.RestartWithWallet();
    purse.ExpectBoth(580);

    purse.PlayElsewhere(0, 50);
    // The device still believes in 580, but the row has only 50 by now. The row decides, so the
    // purchase is refused and nothing is taken.
    purse.Use(100);
    purse.Pass(2);
    EXPECT_THAT(purse.results, ElementsAre(Success, NoInternet, NotEnought));
    EXPECT_EQ(purse.Row(), 50);
}

TEST(WalletSync, AWriteThatGotThereWithoutAnAnswerIsNotAddedToWhatFollowed) {
    Purse purse;
    purse.tables.onAsked = [&](const std::string& asked) { purse.tables.delay = asked == "PUT Player" ? 16 : 0.1f; };
    purse.Wallet().AddDiamonds(50);
    // Long enough for the write to arrive, and short of the 16 seconds its answer takes.
    purse.Pass(10);
    EXPECT_EQ(purse.Row(), 550);
    purse.tables.onAsked = nullptr;
    purse.tables.delay = 0.1f;
    purse.RestartWithWallet();
    // The row already holds the first 50. Only the new 50 may be added, which gives 600; sending
    // both again would give 650.
    purse.Wallet().AddDiamonds(50);
    purse.Pass(2);
    purse.ExpectBoth(600);
}

// The row has it, and the player chooses what was played elsewhere since, while the answer is still on its way.
TEST(WalletSync, AWriteAnsweredAfterAnotherDevicesGameWasTakenCountsOnce) {
    Purse purse;
    purse.tables.onAsked = [&](const std::string& asked) { purse.tables.delay = asked == "PUT Player" ? 8 : 0.1f; };
    purse.Wallet().AddDiamonds(50);
    purse.Pass(1);
    EXPECT_EQ(purse.Row(), 550);
    // The other device has gone on from a row that already contained the 50, so its 550 includes
    // them.
    purse.PlayElsewhere(7, 550);
    purse.Sync();
    // A game with further progress is kept aside until the player chooses, and the write from
    // before is still unanswered meanwhile.
    ASSERT_TRUE(purse.Cloud().cachedServerProgress);
    purse.Cloud().Manager().ApplyServerData(*purse.Cloud().cachedServerProgress, true);
    // The late answer arrives in this time. It must not add its 50 to the count that was taken
    // over, which would make 600.
    purse.Pass(20);
    EXPECT_EQ(purse.Cloud().MaxDoneLevel(), 7);
    purse.tables.onAsked = nullptr;
    purse.tables.delay = 0.1f;
    purse.ExpectBoth(550);
}

// The same, and the player stays with the game of this device. Its answer may come before that of the earlier write.
TEST(WalletSync, AWriteAnsweredAfterTheOwnGameWasKeptCountsOnce) {
    for (bool isEarlierAnsweredLast : {false, true}) {
        SCOPED_TRACE(isEarlierAnsweredLast);
        Purse purse;
        purse.tables.onAsked = [&](const std::string& asked) {
            // With 14.9 seconds the earlier write is answered just inside the limit and after the
            // quick later one. With 8 seconds for both, the answers come in the order of the
            // writes.
            purse.tables.delay = asked == "PUT Player" ? (isEarlierAnsweredLast ? 14.9f : 8) : 0.1f;
        };
        purse.Wallet().AddRealDiamonds(3000);
        purse.Pass(1);
        purse.PlayElsewhere(7, 500);
        purse.Sync();
        ASSERT_TRUE(purse.Cloud().cachedServerProgress);
        purse.tables.onAsked = nullptr;
        purse.tables.delay = isEarlierAnsweredLast ? 0.1f : 8;
        // Earned between the two writes, so the later one carries something that the earlier one
        // lacks.
        purse.Diamonds().AddDiamondsToUser(30);
        purse.Cloud().Manager().ApplyLocalData(*purse.Cloud().cachedServerProgress);
        purse.Pass(20);
        purse.tables.delay = 0.1f;
        // 500 + 3000 + 30, whichever of the two answers comes last.
        purse.ExpectBoth(3530);
    }
}

// Without an answer nobody knows whether it will still get there.
TEST(WalletSync, AWriteThatArrivesAfterALaterOneTakesNothing) {
    for (bool isRestarted : {false, true}) {
        SCOPED_TRACE(isRestarted);
        Purse purse;
        // Sends an earning that doesn't arrive, waits until the device has given up on the answer,
        // and takes the request off the line. The test can then deliver it whenever it likes.
        auto write = [&](int amount) {
            purse.tables.isSlow = true;
            purse.Wallet().AddDiamonds(amount);
            purse.Pass(20);
            purse.tables.isSlow = false;
            return purse.tables.TakeUnderWay();
        };
        auto first = write(50);
        auto second = write(10);
        purse.Wallet().AddRealDiamonds(3000);
        purse.Pass(2);
        // The third write gets through and contains the two silent ones: 500 + 50 + 10 + 3000.
        EXPECT_EQ(purse.Row(), 3560);
        if (isRestarted) purse.RestartWithWallet();
        // A write carries whole counts, not differences. The first one says 550 and so wipes out
        // all that came after it.
        purse.tables.Arrive(first);
        EXPECT_EQ(purse.Row(), 550);
        purse.Use(20);
        purse.Pass(2);
        // The device recognises the 550 as its own old write and not as a loss: 3560 - 20 = 3540
        // is written over it.
        purse.ExpectBoth(3540);
        // The same again with the second write, 560, and without a new purchase that would cause a
        // write by itself.
        purse.tables.Arrive(second);
        EXPECT_EQ(purse.Row(), 560);
        purse.ExpectBoth(3540);
    }
}

TEST(WalletSync, WithoutAPlayerOnTheBackendNothingIsLocked) {
    ParseWorld game;
    SyncedDiamonds& wallet = *App::Models().user->coins;
    wallet.Initialize();
    wallet.AddDiamonds(5);
    // The wallet refuses purchases while an earning is being counted, so a moment has to pass
    // first.
    game.Pass(0.1f);
    std::vector<UseDiamondsCallbackResult> results;
    wallet.UseDiamonds(10, [&](UseDiamondsCallbackResult result) { results.push_back(result); });
    game.Pass(0.1f);
    EXPECT_THAT(results, ElementsAre(NoInternet));
    EXPECT_THAT(game.tables.asked, IsEmpty()) << "the player hasn't agreed to it";
    game.Cloud().StartSync(true);
    game.Pass(5);
    game.Sync();
    // What happened before the first sync, 5 earned and 10 spent, is told once there is a row: 500
    // + 5 - 10.
    EXPECT_EQ(game.Player()["diamonds"], 495);
    EXPECT_EQ(game.Cloud().DiamondCount(), 495);
}

// Whatever happens in whatever order: earning and buying here and on another device, answers that are late or never
// come, writes that overtake each other, no network, a kill.
TEST(WalletSync, EachDiamondCountsOnce) {
    for (unsigned seed = 1; seed <= 20; ++seed) {
        SCOPED_TRACE(seed);
        // A fixed seed makes each run repeatable, and the trace names the one that failed.
        std::mt19937 random(seed);
        auto below = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
        Purse purse;
        // What a correct wallet must end with. It is kept apart from the wallet and changes only
        // where a diamond truly came or went.
        int count = purse.kStartDiamonds;
        // Writes taken off the line, to be delivered in a later step and so perhaps after newer
        // ones.
        std::vector<HttpRequest> late;
        for (int step = 0; step < 40; ++step) {
            int amount = 1 + below(60);
            switch (below(8)) {
                case 0:
                    purse.Wallet().AddDiamonds(amount);
                    count += amount;
                    break;
                case 1:
                    // The expected count falls only when the callback reports payment. A purchase
                    // that is cut off by a restart never reports and therefore counts as not made.
                    // The amount is copied because the callback can run in a later step.
                    purse.Wallet().UseDiamonds(amount, [&count, amount](UseDiamondsCallbackResult result) {
                        if (result == Success || result == NoInternet) count -= amount;
                    });
                    break;
                case 2:  // not just between our look at the row and our writing
                    // Gives open requests time to end. Another device plays only if nothing is
                    // under way, no write is unanswered and both sides agree; otherwise the step
                    // does nothing.
                    purse.Pass(35);
                    if (purse.tables.IsUnderWay() || !late.empty()) break;
                    if (purse.Diamonds().unanswered.counts.free >= 0 || purse.Row() != purse.Cloud().DiamondCount())
                        break;
                    purse.Player()["diamonds"] = purse.Player()["diamonds"].get<int>() + amount;
                    count += amount;
                    break;
                case 3:
                    // One time in three the answers take 16 seconds, longer than they are waited
                    // for.
                    purse.tables.delay = below(3) == 0 ? 16 : 0.3f;
                    break;
                case 6:
                    purse.tables.isSlow = below(2) == 0;
                    break;
                case 7:
                    // The list is emptied as it is delivered, so no write arrives twice. Half the
                    // time the writes now under way take its place.
                    purse.tables.Arrive(std::exchange(late, {}));
                    if (below(2) == 0) late = purse.tables.TakeUnderWay();
                    break;
                case 4:
                    Device::SetNetwork(below(2) == 0 ? NetworkReach::None : NetworkReach::Local);
                    break;
                // Only 5 is left for this: the game is killed with whatever it had open.
                default:
                    purse.Restart();
                    purse.Wallet().Initialize();
                    purse.Cloud().StartSync(true);
            }
            // Between 0 and 3.8 seconds, so the next step often falls between a request and its
            // answer.
            purse.Pass(static_cast<float>(below(20)) / 5);
        }
        // All disturbances end before the count is compared: answers are quick, held writes
        // arrive, even stale ones, and the network is back. The 40 seconds then let the device
        // repair the row.
        purse.tables.delay = 0.1f;
        purse.tables.isSlow = false;
        purse.tables.Arrive();
        purse.tables.Arrive(late);
        Device::SetNetwork(NetworkReach::Local);
        purse.Pass(40);
        purse.ExpectBoth(count);
    }
}
