/*
 * Follows pieces that fly from the board to a goal, a sock or a target cell. The fixture builds a
 * board of five by five with a goal for colour 0 and puts a screen in place that writes down when
 * goals are locked and unlocked. Movers come from the level's pool, and the tests step the world
 * frame by frame to watch where they go and how they end.
 */
#include <gtest/gtest.h>

#include "board/model/SpawnExtentions.h"
#include "effects/animation/Effector.h"
#include "effects/animation/ElementAnimationCenter.h"
#include "effects/movers/FlyBombMover.h"
#include "engine/scene/Clock.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/BuiltLevel.h"
#include "rules/level/LevelScreen.h"

namespace {

struct GoalsOnScreen : LevelScreen {
    // The point returned is where the flight has to end, far from the board so that arrival can't
    // be mistaken.
    std::optional<Vec3> LockGoal(int number) override {
        told.push_back("lock " + std::to_string(number));
        return Vec3(700, 300);
    }
    void UnlockGoal(int number) override { told.push_back("unlock " + std::to_string(number)); }

    Diary told;
};

struct Movers : BuiltLevel {
    Movers() : BuiltLevel({"01201", "12012", "34534", "45345", "01201"}) {
        Task(ElementType::Simple, 50).color = 0;
        Build();
        LevelScreen::SetCurrent(screen);
    }
    // The current screen is static, so it must not stay set for the next test.
    ~Movers() { LevelScreen::SetCurrent(nullptr); }

    // Looks in the pool's container. A mover drops out of this list when its flight is over, which
    // the tests use as the sign of arrival.
    static std::vector<AnimationMover*> Flying() {
        return Level().view->elementsPool->Container()->GetAllInChildren<AnimationMover>();
    }

    std::shared_ptr<GoalsOnScreen> screen = std::make_shared<GoalsOnScreen>();
};

}  // namespace

TEST(Movers, FlyToTheirGoalWhileTheLevelStandsStill) {
    Movers level;
    // The game clock stands still from here, yet the flight has to go on.
    Clock::SetScale(0);
    World::Frames(1);
    ElementAnimationCenter::CheckPointAnimation(*level.At({0, 4}));
    ElementAnimationCenter::CheckPointAnimation(*level.At({1, 4}));  // no goal counts it
    ASSERT_EQ(level.Flying().size(), 1u);
    EXPECT_EQ(level.screen->told, (Diary{"lock 0"}));
    Vec3 last;
    for (int i = 0; i < 600 && !level.Flying().empty(); ++i) {
        // Noted before each frame, because after the last one there is no mover left to ask.
        last = level.Flying()[0]->Place().Position();
        World::Frames(1);
    }
    EXPECT_NEAR((last - Vec3(700, 300)).Length(), 0, 0.01);
    EXPECT_EQ(level.screen->told, (Diary{"lock 0", "unlock 0"}));
}

TEST(Movers, StartTowardsTheMiddleOfTheBoard) {
    Movers level;
    // Columns 0 to 2 set off to the right, 3 and 4 to the left. The middle column counts as left
    // of the middle.
    for (auto [column, direction] : {std::pair{0, 1}, {2, 1}, {3, -1}, {4, -1}}) {
        AnimationMover* mover = Effector::Primitive(ElementType::Simple);
        mover->Place().SetLocalPosition(Point{column, 2}.ToVector());
        mover->MoveToGoal(0, false, {column, 2});
        float start = mover->Place().Position().x;
        World::Frames(4);
        // Multiplied by the direction, a move to the expected side is positive either way.
        EXPECT_GT((mover->Place().Position().x - start) * static_cast<float>(direction), 0) << column;
        mover->Destroy();
    }
    EXPECT_EQ(level.screen->told.back(), "unlock 0") << "a goal waits for a flight that was broken off";
}

TEST(Movers, GiveWhatTheyBringToASock) {
    Movers level;
    AnimationMover* mover = Effector::Primitive(ElementType::Simple);
    int arrived = 0;
    mover->MoveToSock({-300, -200, 0}, [&] { ++arrived; });
    // The callback must wait for the arrival and not run within the call.
    EXPECT_EQ(arrived, 0);
    World::Frames(300);
    EXPECT_EQ(arrived, 1);
    EXPECT_FALSE(mover->Object().ActiveSelf());
}

TEST(FlyBomb, StopsWithItsNoseAtTheTarget) {
    Movers level;
    const Vec3 from = Point{2, 2}.ToVector();
    // The last target is the starting cell itself, a flight of no length that must complete all
    // the same.
    for (Point target : {Point{4, 4}, {0, 2}, {2, 0}, {2, 3}, {2, 2}}) {
        auto* plane = dynamic_cast<FlyBombMover*>(Effector::Primitive(ElementType::FlyBomb));
        ASSERT_TRUE(plane);
        plane->Place().SetLocalPosition(from);
        bool landed = false;
        plane->MoveByCircle(from, target.ToVector()).OnComplete([&] { landed = true; });
        World::Frames(240);
        EXPECT_TRUE(landed);
        float left = (plane->Place().LocalPosition() - target.ToVector()).Length();
        // The nose touches the target, so the centre may stop short by the length of the nose.
        EXPECT_LE(left, FlyBombMover::DistFromCenterToNose + 0.1f) << target.ToString();
        plane->Destroy();
    }
}

TEST(Primitives, OfPiecesUnderSomethingStay) {
    Movers level;
    Point cell{0, 4};
    EXPECT_TRUE(ElementAnimationCenter::CellIsFree(cell));
    // Columns end at 4, so this cell is off the board and counts as not free.
    EXPECT_FALSE(ElementAnimationCenter::CellIsFree({5, 4}));
    // The same piece that takes off in the first test, as its colour is asked for. The lock above
    // it is all that keeps it down.
    SpawnExtentions::SpawnAndAddElement(level.Level(), ElementType::BlockerLock, cell.ToLayer(Layer::Blocker), 0);
    ElementAnimationCenter::CheckPointAnimation(*level.At(cell));
    EXPECT_TRUE(level.Flying().empty());
}
