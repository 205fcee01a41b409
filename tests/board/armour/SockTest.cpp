/*
 * Checks the collecting sock: which cells it takes pieces from, how pieces fly to it, and what
 * must wait for them. A piece that is consumed starts a flight, and the sock loses a hit point
 * only when it lands, so the tests run frames between consuming and checking. Whether anything is
 * flying is asked of CollectorSockMatchFilter as a whole, and the check for completion depends on
 * it. Socks come from a pool, so a late landing must not touch the sock's next life.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/ArmourBoard.h"
#include "board/armour/CollectorSockCoordinator.h"
#include "board/armour/CollectorSockMatchFilter.h"
#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "board/grid/GridNavigation.h"
#include "board/model/Completion.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/pieces/Coordinator.h"
#include "engine/base/Store.h"
#include "engine/ui/Label.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/match/MatchResult.h"

using testing::UnorderedElementsAre;

namespace {

// As the board's builder puts a piece of several cells.
Element& PutSock(ArmourBoard& board, Point point, ComplexElementType size, std::initializer_list<Point> furtherCells,
                 int hp) {
    Element& sock = board.Put(ElementType::CollectorSock, point, Directions::Up, size);
    sock.armor->Initialize(hp);
    // Each further cell gets a piece of its own in the grid and is then made known to the
    // coordinator, which needs it to work out the cells beside the sock and to remove them
    // together.
    for (Point cell : furtherCells) {
        board.Put(ElementType::BaseSubordinate, cell);
        sock.coordinator->AddPoint(cell);
    }
    return sock;
}

// The cast holds only for a sock, whose coordinator is a CollectorSockCoordinator.
const std::vector<Point>& CellsBeside(Element& sock) {
    return static_cast<CollectorSockCoordinator&>(*sock.coordinator).InfluencePoints();
}

// Enough frames for the pieces sent off in these tests to land.
void Arrive() { World::Frames(90); }

}  // namespace

TEST(Sock, CollectsFromTheCellsBesideIt) {
    ArmourBoard board;
    Element& corner = PutSock(board, {0, 7}, ComplexElementType::ComplexElement_2x2, {{1, 7}, {0, 6}, {1, 6}}, 3);
    // The sock covers x 0 to 1 and y 6 to 7 in the upper left corner, so only the two cells to its
    // right and the two below it are left; places off the board are dropped.
    EXPECT_THAT(CellsBeside(corner), UnorderedElementsAre(Point{2, 7}, Point{2, 6}, Point{0, 5}, Point{1, 5}));

    board.Put(ElementType::Empty, {4, 2, Layer::Fore});  // a hole
    Element& small = PutSock(board, {4, 3}, ComplexElementType::ComplexElement_1x1, {}, 3);
    // The hole at {4, 2} is left out, which leaves three of the four neighbours.
    EXPECT_THAT(CellsBeside(small), UnorderedElementsAre(Point{4, 4}, Point{5, 3}, Point{3, 3}));
}

TEST(Sock, FillsWithWhatIsRemovedBesideIt) {
    ArmourBoard board;
    Element& sock = PutSock(board, {3, 3}, ComplexElementType::ComplexElement_1x1, {}, 3);
    Element& locked = board.Put(ElementType::Simple, {3, 2});
    locked.armor->isLocked = true;
    MatchResult match;
    // Four pieces for a sock that wants three. Only {4, 3} lies beside it, but one such cell is
    // enough for it to take the whole match.
    for (int x : {4, 5, 6, 7}) {
        board.Put(ElementType::Simple, {x, 3});
        match.points.push_back({x, 3});
    }
    // {3, 2} is right beside the sock, but a locked piece can't be collected.
    EXPECT_FALSE(sock.matchFilter->HasInfluenceOnPoint({3, 2}));
    ASSERT_TRUE(sock.matchFilter->HasInfluenceOnMatch(match));

    sock.matchFilter->ConsumeMatch(match);
    EXPECT_TRUE(CollectorSockMatchFilter::IsAnyFlying());
    // Nothing has landed yet, so the hit points are still untouched although the whole match is
    // consumed.
    EXPECT_EQ(sock.armor->Hp(), 3);
    Arrive();
    EXPECT_FALSE(CollectorSockMatchFilter::IsAnyFlying());
    EXPECT_FALSE(board.location->grid->Contains({3, 3}));
    // The fourth came too late, and doesn't count for what the object is next.
    Element& next = PutSock(board, {1, 1}, ComplexElementType::ComplexElement_1x1, {}, 2);
    // Only if the pool returns the same object could the late fourth piece harm it.
    ASSERT_EQ(&sock, &next);
    EXPECT_EQ(next.armor->Hp(), 2);
    EXPECT_THAT(CellsBeside(next), UnorderedElementsAre(Point{1, 2}, Point{2, 1}, Point{1, 0}, Point{0, 1}));
}

TEST(Sock, ALevelOutOfMovesWaitsForWhatFlies) {
    // The store is opened before the level and closed only after the inner block has destroyed it,
    // so the level has it for its whole life.
    Store::Open("");
    {
        ArmourBoard board;
        Location& level = *board.location;
        level.gridNavigation = std::make_shared<GridNavigation>(std::vector<GridNavigationComponent>());
        level.model->locationData = std::make_shared<LocationData>(std::make_shared<DBLevelData>(nullptr), false);
        level.model->goals = std::make_shared<LocGoalsList>();
        auto& goal = board.Bus().AddHandler<RemoveByTypeGoal>();
        goal.Initialize(ElementType::CollectorSock, 1);
        level.model->goals->Add(goal);
        level.model->completion = board.Bus().AddHandler<Completion>();
        level.model->completion->Initialize(board.Progress().turns, 10, CompletionType::TurnBased);
        level.Play();

        Element& sock = PutSock(board, {3, 3}, ComplexElementType::ComplexElement_1x1, {}, 2);
        // One piece for a sock that wants 2: even after landing the goal of one removed sock isn't
        // met, so the level must end as lost, but not before then.
        sock.matchFilter->ConsumePoint(board.Put(ElementType::Simple, {4, 3}));
        board.Queue().Add(std::make_shared<CheckCompletion>(), StepQueuePriority::Finalize);
        World::Frames(5);
        // Five frames are too few for the landing; deciding now would ignore a piece that could
        // still have filled the sock.
        EXPECT_EQ(level.State(), LocState::Play);
        Arrive();
        EXPECT_EQ(level.State(), LocState::Lose);
    }
    Store::Close();
}

TEST(Sock, ShowsHowManyItWants) {
    ArmourBoard board;
    Element& sock = PutSock(board, {3, 3}, ComplexElementType::ComplexElement_1x1, {}, 12);
    auto* number = sock.Object().GetInChildren<Label>();
    ASSERT_TRUE(number);
    EXPECT_EQ(number->text, "12");
    // FlyBomb is an origin that the sock accepts, so the label goes from 12 to 11 at once, without
    // a flight.
    sock.armor->Hit(ElementType::FlyBomb, HitType::Dirrect);
    EXPECT_EQ(number->text, "11");
}

// The further cells are elements in the grid themselves; left behind, they would block their cells
// after the sock is gone.
TEST(Sock, TakesItsCellsAlong) {
    ArmourBoard board;
    Element& sock = PutSock(board, {3, 3}, ComplexElementType::ComplexElement_2x2, {{4, 3}, {3, 2}, {4, 2}}, 1);
    sock.armor->Hit(ElementType::Null, HitType::Dirrect);
    EXPECT_TRUE(board.location->grid->GetAllElements().empty());
}
