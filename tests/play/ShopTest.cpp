// Purchases where a player meets them.

#include <gtest/gtest.h>

#include "engine/base/Device.h"
#include "robot/Robot.h"

TEST(Shop, BringsTheHammerThatALevelWants) {
    Robot robot{{.assets = ASSETS, .blind = true}};
    auto play = [&](std::initializer_list<const char*> commands) {
        for (const char* command : commands) {
            Robot::Answer answer = robot.Do(command);
            EXPECT_TRUE(answer["ok"]) << command << ": " << answer;
        }
    };
    play({"service network on", "set Data.MaxDoneLevel 30", "set WasFirstLaunch 1", "set Data.Booster_1 0", "wait 2",
          "level 24", "service shop cancelled", "click Slot1/Booster", "wait 1", "click BuyBoosterDialog/Panel/Buy",
          "wait 2.5", "click StoreDialog/Panel/Scroll/Packs/Diamonds/1/Buy", "wait 2", "click OkDialog/Panel/Ok",
          "wait 1"});
    EXPECT_EQ(robot.Do("get SyncedDiamonds.currentValue")["value"], 500);
    play({"service shop bought", "click StoreDialog/Panel/Scroll/Packs/Diamonds/1/Buy", "wait 1",
          "click StandInDialog/Panel/Buttons/Buy", "wait 2", "click OkDialog/Panel/Ok", "wait 1",
          "click BuyBoosterDialog/Panel/Buy", "wait 2"});
    EXPECT_EQ(robot.Do("get SyncedDiamonds.currentValue")["value"], 900);
    EXPECT_EQ(robot.Do("state")["level"]["state"], "UseBooster") << "the hammer is in hand";
    Device::SetNetwork({});
}
