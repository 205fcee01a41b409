/*
 * Checks pieces that share a cell with a cover: honey and locks lie above a piece and hold it,
 * while jelly and snow lie below and are shielded by it. A held piece neither falls nor takes
 * hits. When the cover goes, falling and taking hits come back at different times, so most tests
 * look right after the event and again after some step time. Layers of one cell are told apart by
 * the third part of the point.
 */
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"
#include "board/config/LocConfig.h"
#include "board/pieces/ETweener.h"

namespace {

bool TakesHits(Element& piece) { return !piece.armor->isLocked; }
bool Falls(Element& piece) { return static_cast<bool>(piece.graviton); }

// A little more than so many step times.
void PassSteps(float steps) { World::Frames(static_cast<int>(steps * LocConfig::StepTime() * 60) + 2); }

}  // namespace

TEST(Cover, HoneyHoldsItsPieceHoweverItGoes) {
    // A hit and a silent removal take different ways out, and each has to release the piece.
    for (HitType end : {HitType::Dirrect, HitType::Wave, HitType::ForceKill, HitType::UndetectableKill}) {
        SCOPED_TRACE(EnumName(end));
        ArmourBoard board;
        Element& piece = board.Put(ElementType::Simple, {2, 2});
        Element& honey = board.Put(ElementType::HoneyBlocker, {2, 2, Layer::Blocker});
        EXPECT_FALSE(Falls(piece));
        EXPECT_FALSE(TakesHits(piece));
        // Someone else unlocks the piece. The honey must lock it again in the next frame as long
        // as it lies there.
        piece.armor->isLocked = false;
        World::Frames(1);
        EXPECT_FALSE(TakesHits(piece));

        honey.armor->Hit(ElementType::Null, end);
        EXPECT_TRUE(Falls(piece));
        // The piece may fall at once but stays locked for one step, so the hit that opened the
        // honey can't also destroy it.
        EXPECT_FALSE(TakesHits(piece));
        PassSteps(1);
        EXPECT_TRUE(TakesHits(piece));
    }
}

TEST(Cover, ADummyGoesWithItsHoney) {
    ArmourBoard board;
    Element& honey = board.Put(ElementType::HoneyBlocker, {2, 2, Layer::Blocker});
    Element& dummy = board.Put(ElementType::Dummy, {2, 2});
    // The honey was put before there was a dummy below it, so it has to look at its cell again.
    honey.OnAdd();  // once more, when the cell is complete
    EXPECT_FALSE(TakesHits(dummy));
    honey.armor->Hit(ElementType::Null, HitType::Dirrect);
    EXPECT_FALSE(board.location->grid->Contains({2, 2}));
}

TEST(Cover, LaterLivesOfAHeldPieceStayAsTheyAre) {
    ArmourBoard board;
    Element& piece = board.Put(ElementType::Simple, {2, 2});
    Element& honey = board.Put(ElementType::HoneyBlocker, {2, 2, Layer::Blocker});
    honey.armor->Hit(ElementType::Null, HitType::ForceKill);
    // Unlocked by hand so that the piece can be destroyed before the honey's delayed release is
    // due.
    piece.armor->isLocked = false;
    piece.armor->Hit(ElementType::Null, HitType::ForceKill);

    Element& next = board.Put(ElementType::Simple, {5, 5});
    ASSERT_EQ(&piece, &next);
    // The release that is still waiting was meant for the earlier life of this object. It must not
    // unlock the new one.
    next.armor->isLocked = true;  // as one that is falling in
    PassSteps(1);
    EXPECT_FALSE(TakesHits(next));
}

TEST(Cover, LocksCatchWhatArrives) {
    ArmourBoard board;
    Element& lock = board.Put(ElementType::BlockerLock, {2, 2, Layer::Blocker});
    Element& first = board.Put(ElementType::Simple, {2, 2});
    // The grid already has the piece in this cell while it is still drawn one cell higher. The
    // lock closes only when it has arrived on screen.
    first.tweener->SetIntermidiatePosition({2, 3});  // still above
    World::Frames(1);
    EXPECT_TRUE(TakesHits(first));
    first.tweener->SetIntermidiatePosition({2, 2});
    World::Frames(1);
    EXPECT_FALSE(TakesHits(first));
    EXPECT_FALSE(Falls(first));

    // Moves the first piece away and puts another in its place. The lock has to let go of the one
    // and take the other.
    board.location->grid->Set({2, 2}, nullptr);
    board.location->grid->Set({3, 2}, first);
    Element& second = board.Put(ElementType::Simple, {2, 2});
    World::Frames(1);
    EXPECT_TRUE(TakesHits(first));
    EXPECT_TRUE(Falls(first));
    EXPECT_FALSE(TakesHits(second));

    EXPECT_TRUE(lock.armor->Hit(ElementType::HummerBooster, HitType::Dirrect));
    EXPECT_TRUE(Falls(second));
    // The hit frees the piece to fall, but it can be hit only one step later.
    EXPECT_FALSE(TakesHits(second));
    PassSteps(1);
    EXPECT_TRUE(TakesHits(second));
}

TEST(Cover, ALockThatIsTakenAwayFreesItsPiece) {
    ArmourBoard board;
    Element& lock = board.Put(ElementType::BlockerLock, {2, 2, Layer::Blocker});
    Element& piece = board.Put(ElementType::Simple, {2, 2});
    World::Frames(1);
    lock.armor->Hit(ElementType::Null, HitType::ForceKill);
    PassSteps(1);
    EXPECT_TRUE(TakesHits(piece));
    EXPECT_TRUE(Falls(piece));
}

TEST(Cover, JellyWaitsUnderBlockers) {
    ArmourBoard board;
    Element& blocker = board.Put(ElementType::MovableBlocker, {2, 2});
    Element& jelly = board.Put(ElementType::Jelly, {2, 2, Layer::Back}, 2);
    World::Frames(2);
    EXPECT_FALSE(TakesHits(jelly));
    blocker.armor->Hit(ElementType::Null, HitType::Dirrect);
    // The blocker is gone, yet the jelly stays closed for a while, so the same blow doesn't reach
    // it.
    World::Frames(1);
    EXPECT_FALSE(TakesHits(jelly));
    PassSteps(2 * 0.14f);
    EXPECT_TRUE(TakesHits(jelly));
}

TEST(Cover, WhatMovesOffFreesSnowAtOnceAndJellyLater) {
    for (auto [type, atOnce] : {std::pair{ElementType::Snow, true}, std::pair{ElementType::Jelly, false}}) {
        SCOPED_TRACE(EnumName(type));
        ArmourBoard board;
        Element& blocker = board.Put(ElementType::MovableBlocker, {2, 2});
        Element& cover = board.Put(type, {2, 2, Layer::Back}, 2);
        World::Frames(2);
        EXPECT_FALSE(TakesHits(cover));
        // The blocker only moves, it isn't destroyed. Grid and position are changed together, so
        // it has left in both senses.
        board.location->grid->Set({2, 2}, nullptr);
        board.location->grid->Set({4, 2}, blocker);
        blocker.tweener->ApplyPosition();
        World::Frames(1);
        // Snow is open after a single frame, jelly only after the further wait.
        EXPECT_EQ(TakesHits(cover), atOnce);
        PassSteps(2 * 0.14f);
        EXPECT_TRUE(TakesHits(cover));
    }
}

TEST(Cover, JellyLeavesWhenItsExplosionHasEnded) {
    ArmourBoard board;
    Element& jelly = board.Put(ElementType::Jelly, {2, 2, Layer::Back});
    EXPECT_TRUE(jelly.armor->Hit(ElementType::Null, HitType::Dirrect));
    // The last hit doesn't empty the cell yet. The jelly stays, and keeps the queue busy, until
    // its explosion is over.
    EXPECT_TRUE(board.On(jelly));
    EXPECT_TRUE(board.Queue().IsQueueBusy());  // the end of the move waits
    World::Frames(60);
    EXPECT_FALSE(board.location->grid->Contains({2, 2, Layer::Back}));
    // If the queue stayed busy, the move could never end.
    EXPECT_FALSE(board.Queue().IsQueueBusy());
}
