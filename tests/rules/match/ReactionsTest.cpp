/*
 * Checks which explosion command follows when two pieces are swapped. Two bombs look up a joint
 * command in the reactions of the model, while a bomb with another piece is expected to answer
 * with the command of its own exploader. Every pair gets a fresh board, so no case sees what an
 * earlier one did.
 */
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/EInput.h"
#include "board/pieces/Exploader.h"
#include "effects/explosions/ColorExplosionCommand.h"
#include "effects/explosions/GyperExplosionCommand.h"
#include "rules/match/ReactionsConfig.h"

namespace {

using enum ElementType;

struct Swapped : ArmourBoard {
    // The pieces stand side by side in the middle of the row, the first at the left. Put needs the
    // board, which is ready because the base is built before the members.
    Swapped(ElementType first, ElementType second) : one(Put(first, {3, 3})), other(Put(second, {4, 3})) {}
    const ReactionsConfig& Reactions() { return *location->model->reactions; }

    Element& one;
    Element& other;
};

}  // namespace

TEST(Reactions, TwoBombsHaveOneCommandWhicheverWayRound) {
    for (ElementType first : {RowBomb, ColumnBomb, AreaBomb, FlyBomb, ColorBomb}) {
        for (ElementType second : {RowBomb, ColumnBomb, AreaBomb, FlyBomb, ColorBomb}) {
            Swapped board(first, second);
            auto command = board.Reactions().FindGyperReartionCommand(board.one, board.other);
            // Stops here on a missing command; otherwise two missing ones would count as equal
            // below.
            ASSERT_TRUE(command);
            EXPECT_EQ(command, board.Reactions().FindGyperReartionCommand(board.other, board.one));
            EXPECT_EQ(command.get(), board.Reactions().FindGyperCommand({first, second}));
        }
    }
}

TEST(Reactions, OneBombExplodesByItself) {
    struct Case {
        ElementType first;
        ElementType second;
        int explodes;  // which of the two; 0: neither
    };
    // At most one piece of each pair is a bomb, so no joint command may be found. An area bomb
    // goes off beside a movable blocker but not beside a simple one, and a colour bomb doesn't go
    // off beside a movable blocker.
    const Case cases[] = {{RowBomb, ElementType::Simple, 1},    {ElementType::Simple, FlyBomb, 2},
                          {MovableBlocker, AreaBomb, 2},        {SimpleBlocker, AreaBomb, 0},
                          {ColorBomb, ElementType::Simple, 1},  {SpinShooter, ColorBomb, 2},
                          {ColorBomb, MovableBlocker, 0},       {ElementType::Simple, ElementType::Simple, 0},
                          {ElementType::Simple, SpinShooter, 0}};
    for (const Case& one : cases) {
        SCOPED_TRACE(std::string(EnumName(one.first)) + " and " + std::string(EnumName(one.second)));
        Swapped board(one.first, one.second);
        EXPECT_FALSE(board.Reactions().FindGyperReartionCommand(board.one, board.other));
        auto command = ReactionsConfig::ConstructSimpleReactionCommand(board.one, board.other);
        Element* bomb = one.explodes == 0 ? nullptr : one.explodes == 1 ? &board.one : &board.other;
        // For 0 the expected command is null; otherwise it must be the one that the exploding
        // piece itself holds.
        EXPECT_EQ(command, bomb ? bomb->exploader->Command() : nullptr);
    }
}

TEST(Reactions, AColourBombTakesTheColourOfItsPartner) {
    Swapped board(ElementType::Simple, ColorBomb);
    // The bomb is the second piece, and the colour is set before the command is made, so the 4 can
    // come only from the partner.
    board.one.colorizer->SetColor(4);
    auto command = ReactionsConfig::ConstructSimpleReactionCommand(board.one, board.other);
    // The cast to a reference throws if the command is of another class, which fails the test.
    EXPECT_EQ(dynamic_cast<ColorExplosionCommand&>(*command).Color(), 4);
}
