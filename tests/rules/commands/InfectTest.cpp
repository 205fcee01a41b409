/*
 * Runs BackgroundInfectCommand on single cells and checks when it places an infection and when it
 * ends without one. Infect starts the command and hands it back, so that a test can ask whether it
 * has completed.
 */
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"
#include "rules/commands/BackgroundInfectCommand.h"

namespace {

constexpr Point kSick{2, 3, Layer::Back};

struct InfectBoard : ArmourBoard {
    std::shared_ptr<BackgroundInfectCommand> Infect(Point point) {
        auto command = std::make_shared<BackgroundInfectCommand>(point);
        // Commands started this way run side by side, so two marks can be under way at once.
        Queue().ExecuteSimultaniously(command, StepQueuePriority::Automatch);
        return command;
    }
    int Infections() {
        return static_cast<int>(location->grid->GetAllElementsOfType(ElementType::BackgroundInfection).size());
    }
};

}  // namespace

TEST(Infection, BecomesAPieceAtItsMark) {
    InfectBoard board;
    auto here = board.Infect(kSick);
    auto there = board.Infect(Point{3, 3, Layer::Back});
    EXPECT_FALSE(here->IsCompleted());
    EXPECT_EQ(board.Infections(), 0);
    World::Frames(60);
    EXPECT_TRUE(here->IsCompleted());
    EXPECT_EQ((*board.location->grid)[kSick]->type, ElementType::BackgroundInfection);
}

TEST(Infection, LeavesCellsAloneThatAreTaken) {
    InfectBoard board;
    // A cell on the wrong layer and one outside the board: both commands end at once, without a
    // frame.
    for (Point nowhere : {Point{2, 3, Layer::Match}, Point{-1, 3, Layer::Back}})
        EXPECT_TRUE(board.Infect(nowhere)->IsCompleted());

    auto late = board.Infect(kSick);
    // The cell was free when the command began and is taken before it ends. The command has to
    // look again, leave the newcomer alone and still complete.
    Element& cake = board.Put(ElementType::BackCollectable, kSick);
    World::Frames(60);
    EXPECT_TRUE(late->IsCompleted());
    EXPECT_EQ(board.Infections(), 0);
    EXPECT_EQ((*board.location->grid)[kSick], &cake);
    // Now the cell is taken from the start, so there is nothing to wait for.
    EXPECT_TRUE(board.Infect(kSick)->IsCompleted());
}
