/*
 * Checks the controllers attached to pieces one at a time: what sets a bomb off, where a piece may
 * slide, how forms and honey react, how blockers gain hit points and how shooters turn. Each test
 * puts pieces on a PiecesBoard, calls a controller directly and reads the piece, the grid or the
 * queue. Refusals are tested by changing a condition and calling again, so the order of the steps
 * matters. Frames are run only where a result takes time.
 */
#include <gmock/gmock.h>

#include "board/pieces/Directioner.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/FormGravityListener.h"
#include "board/pieces/Gainer.h"
#include "board/pieces/Graviton.h"
#include "board/pieces/MatchFilter.h"
#include "board/pieces/MoverBase.h"
#include "board/pieces/PiecesBoard.h"
#include "effects/explosions/ExplosionCommand.h"
#include "rules/match/MatchResult.h"

TEST(Exploader, ExplodesOnceInALife) {
    PiecesBoard board;
    Element& bomb = board.Put(ElementType::AreaBomb, {1, 1});
    board.Put(ElementType::BackgroundInfection, {1, 1, Layer::Back});
    // The first call queues the explosion; the second is refused even though no frame has run and
    // the bomb is still there.
    EXPECT_TRUE(bomb.exploader->SendToExecute(StepQueuePriority::Automatch));
    EXPECT_FALSE(bomb.exploader->SendToExecute(StepQueuePriority::Automatch));
    EXPECT_TRUE(bomb.exploader->Command()->Infected()) << "it stands on an infected cell";
    EXPECT_TRUE(board.Queue().IsQueueBusy());
    World::Frames(60);
    EXPECT_FALSE(bomb.Object().Active());
    // The infection belongs to the explosion that was sent: once it has run, the command no longer
    // reports it.
    EXPECT_FALSE(bomb.exploader->Command()->Infected());

    Element& shooter = board.Put(ElementType::StaticSpinShooter, {3, 3}, 2);
    // A shooter gives a new command each time it is asked, so unlike the bomb it can be sent twice
    // in a row.
    EXPECT_NE(shooter.exploader->Command(), shooter.exploader->Command());
    EXPECT_TRUE(shooter.exploader->SendToExecute(StepQueuePriority::Automatch));
    EXPECT_TRUE(shooter.exploader->SendToExecute(StepQueuePriority::Automatch));
}

TEST(Graviton, SlidesOnlyWhereNothingFallsStraight) {
    PiecesBoard board;
    Element& piece = board.Simple({2, 3});
    Graviton& graviton = *piece.graviton;
    // Down is towards smaller y: {2, 2} lies straight below the piece, {1, 2} and {3, 2}
    // diagonally.
    EXPECT_FALSE(graviton.DownStairs({2, 2}, nullptr)) << "not diagonal";
    Element& above = board.Simple({3, 3});
    EXPECT_FALSE(graviton.DownStairs({3, 2}, nullptr)) << "another piece is about to fall there";
    board.Simple({1, 2});
    EXPECT_FALSE(graviton.DownStairs({1, 2}, nullptr)) << "taken";
    // Without its graviton the neighbour can't fall, which frees {3, 2} and leaves the way it came
    // as the only reason to refuse.
    above.graviton = nullptr;
    MoveWay cameFrom({{{3, 1}, 0}, {{2, 3}, 20}});
    EXPECT_FALSE(graviton.DownStairs({3, 2}, &cameFrom)) << "back up its own way";
    EXPECT_TRUE(graviton.DownStairs({3, 2}, nullptr));
    EXPECT_EQ(piece.point, (Point{3, 2}));
    // The slide changes the grid at once: the old cell is empty before a frame has run.
    EXPECT_FALSE(board.location->grid->Contains({2, 3}));
}

TEST(FormGravityListener, MakesALineBombWithASimpleNeighbourOfItsColour) {
    PiecesBoard board;
    board.Put(ElementType::Form, {4, 4});
    Element& form = *(*board.location->grid)[{4, 4}];
    auto& listener = *form.Get<FormGravityListener>();
    // Neither neighbour will do: one has another colour, the other isn't a simple piece.
    board.Simple({4, 5}, 3);
    board.Put(ElementType::AreaBomb, {5, 4});
    EXPECT_FALSE(listener.OnGravityFinish({}));
    Element& match = board.Simple({3, 4}, 0);
    match.armor->isLocked = true;
    EXPECT_FALSE(listener.OnGravityFinish({})) << "something holds the piece";
    match.armor->isLocked = false;
    // The list names pieces already spent, so two forms can't use up the same neighbour.
    EXPECT_FALSE(listener.OnGravityFinish({match})) << "another form has made it";
    form.armor->isLocked = true;
    EXPECT_FALSE(listener.OnGravityFinish({})) << "something holds it";
    form.armor->isLocked = false;

    // Each obstacle has been lifted by now. Form and neighbour are both spent on one line bomb,
    // which may lie either way, hence the two accepted types.
    Element* made = listener.OnGravityFinish({});
    ASSERT_TRUE(made);
    EXPECT_TRUE(made->type == ElementType::RowBomb || made->type == ElementType::ColumnBomb);
    EXPECT_EQ(made->point, (Point{4, 4}));
    EXPECT_FALSE(match.Object().Active());
    EXPECT_FALSE(form.Object().Active());
    EXPECT_EQ(board.Queue().Count(), 2) << "a fall, and a look at the goals";
}

TEST(Gainer, GrowsToSixHitPoints) {
    PiecesBoard board;
    Element& blocker = board.Put(ElementType::GainerBlocker, {1, 1}, 5);
    blocker.gainer->Gain();
    // The first gain leads from 5 to 6; this one changes nothing, as 6 is the limit.
    blocker.gainer->Gain();
    EXPECT_EQ(blocker.armor->Hp(), 6);
}

TEST(HoneyMatchFilter, ClaimsWhatLiesUnderItUnlessThatIsHeld) {
    PiecesBoard board;
    Element& piece = board.Simple({1, 1});
    Element& honey = board.Put(ElementType::HoneyBlocker, {1, 1, Layer::Blocker});
    MatchResult match;
    // The match runs through {1, 1}, where the honey lies on another layer. Honey can't be matched
    // itself, and it has influence only once the piece under it is unlocked.
    match.points = {{0, 1}, {1, 1}, {2, 1}};
    EXPECT_FALSE(honey.matchFilter->CouldBeMatched());
    EXPECT_FALSE(honey.matchFilter->HasInfluenceOnMatch(match));
    piece.armor->isLocked = false;
    EXPECT_TRUE(honey.matchFilter->HasInfluenceOnMatch(match));
}

TEST(SpinMover, TurnsTheShooterWhereItWillFire) {
    PiecesBoard board;
    Element& shooter = board.Put(ElementType::StaticSpinShooter, {3, 3}, Directions::Left);
    shooter.mover->Move();
    // The turn takes time. One Move leads from Left to Up, which is the angle 0.
    World::Frames(40);
    EXPECT_EQ(shooter.directioner->direction, Directions::Up);
    EXPECT_NEAR(shooter.Place().LocalAngles().z, 0, 0.01f);
}
