/*
 * Feeds game steps to the controller, with levels out of order, and checks that the player's
 * stored initStep goes from 110 to 345.
 */
#include "backend/InitialStepController.h"

#include <gtest/gtest.h>

#include "ParseWorld.h"

TEST(InitialSteps, TheBackendKeepsTheHighest) {
    ParseWorld game;
    InitialStepController steps;
    steps.Init();
    steps.OnPrivacyPolicyAccept();
    game.Cloud().StartSync(true);
    game.Pass(5);
    EXPECT_EQ(game.Player()["initStep"], 110) << "the player has a row";
    steps.OnLevelMapOpenedAfterLevel(2);
    steps.OnLevelStart(1);
    steps.OnLevelStart(7);
    game.Pass(1);
    EXPECT_EQ(game.Player()["initStep"], 345);
}
