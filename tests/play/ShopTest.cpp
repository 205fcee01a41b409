// Purchases where a player meets them.

#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "play/GamePlayer.h"

// Enters level 24 without a hammer, goes from its slot to the store, and buys a pack of diamonds
// there, first with a shop that cancels and then with one that sells. The steps depend on each
// other: the store stays open after the cancelled try, and the bought diamonds pay for the hammer.
TEST(Shop, BringsTheHammerThatALevelWants) {
    GamePlayer player;
    auto play = [&](std::initializer_list<const char*> commands) {
        for (const char* command : commands) player.Do(command);
    };
    play({"service network on", "set Data.MaxDoneLevel 30", "set WasFirstLaunch 1", "set Data.Booster_1 0", "wait 2",
          "level 24", "service shop cancelled", "click Slot1/Booster", "wait 1", "click BuyBoosterDialog/Panel/Buy",
          "wait 2.5", "click StoreDialog/Panel/Scroll/Packs/Diamonds/1/Buy", "wait 2", "click OkDialog/Panel/Ok",
          "wait 1"});
    EXPECT_EQ(player.Diamonds(), 500);
    play({"service shop bought", "click StoreDialog/Panel/Scroll/Packs/Diamonds/1/Buy", "wait 1",
          "click StandInDialog/Panel/Buttons/Buy", "wait 2", "click PurchasedDialog/Panel/Ok", "wait 1",
          "click BuyBoosterDialog/Panel/Buy", "wait 2"});
    // Pack and hammer are checked in one sum: 500 plus the pack, less the hammer, makes 900.
    EXPECT_EQ(player.Diamonds(), 900);
    EXPECT_EQ(player.Level()["state"], "UseBooster") << "the hammer is in hand";
    // The network is set on Device, not on the player, so it would outlast this test.
    Device::SetNetwork({});
}
