/*
 * Plays the movements of pieces, frame by frame, and compares where they are with where the
 * timetable and their cell say they should be. Ways are lists of points with ticks; a tweener gets
 * them through AddWay, and World::Frames then moves the time on. Pushes, jumps, slides and hints
 * are mixed with these ways to see that the piece comes to rest properly. Hints are steered by
 * static calls for all tweeners together, so a test that starts them also has to clear up after
 * itself.
 */
#include "board/pieces/ETweener.h"

#include <gmock/gmock.h>

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/LocConfig.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/PiecesBoard.h"

using testing::ElementsAre;

namespace {

constexpr float kTick = 0.018f * 0.32f;
constexpr float kCell = LocConfig::kCellSize;

// Builds a straight fall with 20 ticks for each cell, both ends included. Fall(1, 4, 0, 20) gives
// (1,4) at tick 20, (1,3) at 40 and so on down to (1,0) at 100. If from is below to, the way stays
// empty.
MoveWay Fall(int x, int from, int to, int tick = 0) {
    MoveWay way;
    for (int y = from; y >= to; --y, tick += 20) way.Add({x, y}, tick);
    return way;
}

// How far below its cell the piece has been until it rested.
float LowestUntilRest(Element& piece) {
    // Starting from 0 means that a piece still above its cell counts as not having dipped at all.
    // The sign is turned at the end, so the result is a depth of 0 or more.
    float lowest = 0;
    for (int i = 0; i < 120; ++i) {
        World::Frames(1);
        lowest = std::min(lowest, PositionOf(piece).y - piece.point.ToVector().y);
    }
    return -lowest;
}

}  // namespace

TEST(ETweener, FallsInStepWithTheTimetableAndBounces) {
    PiecesBoard board;
    Element& piece = board.Simple({1, 0});
    // The piece belongs to cell (1,0) from the start, and only its transform is lifted to where
    // the way begins.
    piece.Place().SetLocalPosition(Point{1, 4}.ToVector());
    piece.tweener->AddWay(Fall(1, 4, 0, 20));

    // The three steps of time add up to ticks 18, 98 and 102. The way begins at 20 and ends at
    // 100, so they fall just before the start, just before the end and just after it.
    World::Frames(1, 20 * kTick * 0.9);
    EXPECT_EQ(PositionOf(piece), (Point{1, 4}.ToVector())) << "waits for its first tick";
    int order = piece.renderer->SortingOrder();
    World::Frames(1, 80 * kTick);
    EXPECT_TRUE(piece.tweener->IsAnimatingWay());
    World::Frames(1, 20 * kTick * 0.2);
    EXPECT_FALSE(piece.tweener->IsAnimatingWay());
    // Four cells down: further and longer than after one.
    EXPECT_NEAR(LowestUntilRest(piece), 0.1f * std::pow(4.f, 0.25f) * kCell, 3);
    EXPECT_EQ(PositionOf(piece), (Point{1, 0}.ToVector()));
    EXPECT_EQ(piece.Place().LocalScale(), Vec3(1, 1, 1));
    // The order was read while the way was still pending, so a piece on its way is drawn one step
    // above its place at rest.
    EXPECT_EQ(piece.renderer->SortingOrder(), order - 1);
}

TEST(ETweener, PlaysWaysOneAfterAnotherAndLeansSideways) {
    PiecesBoard board;
    Element& piece = board.Simple({2, 1});
    // The diagonal step takes 38 ticks against 20 for a straight one. The way starts on (1,3),
    // where the fall before it ends, and that shared point must be reported only once. The
    // starting point (1,5) isn't reported at all, which leaves 4, 3, 2, 1.
    MoveWay slide({{{1, 3}, 0}, {{1, 2}, 20}, {{2, 1}, 58}});
    piece.tweener->AddWay(Fall(1, 5, 3));
    piece.tweener->AddWay(slide);
    std::vector<std::string> reached;
    piece.tweener->OnIntermidietePositionChange.Add(
        &piece, [&](Element& moved) { reached.push_back(std::to_string(moved.tweener->IntermidiatePosition().y)); });
    float lean = 0;
    for (int i = 0; i < 120; ++i) {
        World::Frames(1);
        float angle = piece.Place().LocalAngles().y;
        // Angles run from 0 to 360, so a small lean to the other side reads as nearly 360. Without
        // the check it would pass for the largest lean.
        lean = std::max(lean, angle > 180 ? 0 : angle);
    }
    EXPECT_THAT(reached, ElementsAre("4", "3", "2", "1"));
    EXPECT_NEAR(lean, 15, 2) << "towards the right";
    EXPECT_NEAR(piece.Place().LocalAngles().y, 0, 0.01f);
    EXPECT_EQ(PositionOf(piece), (Point{2, 1}.ToVector()));
}

TEST(ETweener, TellsOnceThatASpawnedPieceHasEntered) {
    PiecesBoard board;
    Element& piece = board.Simple({3, 5});
    int entered = 0;
    piece.tweener->OnEnterOnField.Add(&piece, [&](Element&) { ++entered; });
    piece.tweener->WasSpawned = true;
    piece.tweener->AddWay(Fall(3, 8, 5));
    // No frame has passed yet, so AddWay itself must have moved the piece to the first point of
    // its way.
    EXPECT_EQ(PositionOf(piece), (Point{3, 8}.ToVector())) << "begins above the board";
    EXPECT_EQ(entered, 0);
    World::Frames(60);
    EXPECT_EQ(entered, 1);
}

// However pushes, jumps, hints and swaps meet, the piece ends on its cell.
TEST(ETweener, AlwaysComesHome) {
    PiecesBoard board;
    App::View().Initialize();  // jumps go by the picture's size
    Element& piece = board.Simple({4, 4});
    Vec3 home = PositionOf(piece);
    struct Case {
        const char* name;
        std::function<void(ETweener&)> first;
        std::function<void(ETweener&)> second;
    };
    auto push = [](ETweener& tweener) { tweener.ApplyExplosionForce({0.2f, 0}); };
    auto jump = [](ETweener& tweener) { tweener.JumpInDirection({0, 1}); };
    auto slide = [](ETweener& tweener) { tweener.ApplyPosition(0.25f, Ease::InOutCubic); };
    auto fall = [](ETweener& tweener) { tweener.AddWay(Fall(4, 5, 4)); };
    auto hint = [](ETweener& tweener) { tweener.AnimateHint({1, 0}, true); };
    // The cases share one piece, so anything left behind by one pair also shows in the next. The
    // second move begins after four frames, in the middle of the first. A hint is never the second
    // move, because it would repeat and the piece wouldn't be at rest after the wait.
    for (const Case& one :
         {Case{"push, push", push, push}, Case{"push, jump", push, jump}, Case{"jump, push", jump, push},
          Case{"jump, slide", jump, slide}, Case{"slide, jump", slide, jump}, Case{"jump, fall", jump, fall},
          Case{"fall, jump", fall, jump}, Case{"hint, push", hint, push}, Case{"hint, fall", hint, fall}}) {
        one.first(*piece.tweener);
        World::Frames(4);
        one.second(*piece.tweener);
        World::Frames(4);
        World::Frames(90);
        EXPECT_LT((PositionOf(piece) - home).Length(), 0.01f) << one.name;
        EXPECT_LT((piece.Place().LocalScale() - Vec3(1, 1, 1)).Length(), 0.001f) << one.name;
        ETweener::RestartHintTweeners();
    }
}

TEST(ETweener, HintsRepeatUntilTheyAreKilledAndStayAwayWhilePaused) {
    PiecesBoard board;
    Element& piece = board.Simple({4, 4});
    Vec3 home = PositionOf(piece);
    // Measures the largest shift to the right of home within the given frames; a piece that stays
    // or goes left gives 0.
    auto furthest = [&](int frames) {
        float far = 0;
        for (int i = 0; i < frames; ++i) {
            World::Frames(1);
            far = std::max(far, PositionOf(piece).x - home.x);
        }
        return far;
    };
    piece.tweener->AnimateHint({1, 0}, true);
    EXPECT_NEAR(furthest(63), 0.16f * kCell, 1.5f);
    // The same reach in a second stretch of time shows that the hint plays again by itself.
    EXPECT_NEAR(furthest(63), 0.16f * kCell, 1.5f);
    // These frames stop the hint somewhere on its way, so the next check shows that pausing puts
    // the piece back at once, without another frame.
    World::Frames(25);
    ETweener::PauseHintTweeners();
    EXPECT_EQ(PositionOf(piece), home);
    piece.tweener->AnimateHint({1, 0}, true);
    EXPECT_EQ(furthest(63), 0);
    ETweener::RestartHintTweeners();
    piece.tweener->AnimateHint({1, 0}, false);
    EXPECT_NEAR(furthest(63), 0.08f * kCell, 1);
    // The hint would go on repeating, so it is ended before the board goes away.
    ETweener::KillHintTweeners();
}

TEST(ETweener, FallingShooterKeepsItsDirection) {
    PiecesBoard board;
    Element& shooter = board.Put(ElementType::SpinShooter, {2, 1}, Directions::Right);
    // A diagonal step makes a simple piece lean around y. A shooter shows its direction through z,
    // so that angle has to outlast the way, and y must end at 0.
    MoveWay slide({{{1, 2}, 0}, {{2, 1}, 38}});
    shooter.tweener->AddWay(slide);
    World::Frames(60);
    EXPECT_NEAR(shooter.Place().LocalAngles().z, 270, 0.01f);
    EXPECT_NEAR(shooter.Place().LocalAngles().y, 0, 0.01f);
}
