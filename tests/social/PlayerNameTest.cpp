/*
 * Checks that PlayerName keeps readable names and replaces others by "Player" and the id's first
 * three characters.
 */
#include "social/PlayerName.h"

#include <gtest/gtest.h>

#include "social/DialogWorld.h"

TEST(PlayerName, IsOneThatCanBeRead) {
    DialogWorld game;
    for (const char* name : {"Олена", "さくら", "Ali علي"}) EXPECT_EQ(PlayerName(name, "x7Kq"), name);
    for (const char* name : {"", "  ", "محمد علي", "สมชาย"}) EXPECT_EQ(PlayerName(name, "x7Kq"), "Playerx7K") << name;
}
