/*
 * Tests the objects that exist once per world and the delayed calls that run in real time. A
 * singleton is found in the scene or made on first use, and initialised once either way. Delayed
 * calls are moved on by World::Frames, so the tests choose frame lengths that fall clearly before
 * or after the moment a call is due.
 */
#include <gmock/gmock.h>

#include "engine/scene/Clock.h"
#include "engine/scene/World.h"
#include "foundation/pools/CoroutinerSingleton.h"
#include "foundation/pools/DelayedCalls.h"

using testing::ElementsAre;

namespace {

class Keeper : public MonoSingleton<Keeper> {
public:
    int inits = 0;

protected:
    // Asks for the instance while it may still be in the making. This must find the waking object
    // itself rather than make a second one or run Init twice.
    void OnWake() override { Instance(); }
    void Init() override { ++inits; }
};

}  // namespace

TEST(MonoSingletonTest, IsMadeOnceAndStays) {
    World world;
    Keeper& keeper = Keeper::Instance();
    EXPECT_EQ(&Keeper::Instance(), &keeper);
    EXPECT_EQ(keeper.inits, 1);
    EXPECT_EQ(keeper.Object().Name(), "_Keeper");
    Scene::Clear();
    World::Frames(1);
    EXPECT_EQ(&Keeper::Instance(), &keeper);

    keeper.Object().Destroy();
    World::Frames(1);
    EXPECT_TRUE(Scene::Roots().empty());
    // A destroyed singleton is replaced by a new object, whose own count starts again at zero.
    EXPECT_EQ(Keeper::Instance().inits, 1);
}

TEST(MonoSingletonTest, FindsTheOneInTheScene) {
    World world;
    SceneObject& object = SceneObject::Create("Placed");
    object.Add<Keeper>();
    EXPECT_EQ(&Keeper::Instance().Object(), &object);
    EXPECT_EQ(Keeper::Instance().inits, 1);
    // One that was placed in the scene isn't made to outlast it, unlike one made on demand.
    EXPECT_FALSE(object.Survives());
}

TEST(DelayedCallsTest, RunInRealTimeUnlessCancelled) {
    World world;
    Diary diary;
    // Stops game time, so whatever still runs is measured in real time.
    Clock::SetScale(0);
    int first = DelayedCalls::AddDelayedAction(nullptr, [&] { diary.push_back("first"); }, 0.5f);
    int second = DelayedCalls::AddDelayedAction(nullptr, [&] { diary.push_back("second"); }, 0.5f);
    EXPECT_NE(first, second);
    DelayedCalls::CancelAction(first);
    // After one frame 0.4 s have passed, less than the delay of 0.5; the second frame brings it to
    // 0.8.
    World::Frames(1, 0.4);
    EXPECT_THAT(diary, ElementsAre());
    World::Frames(1, 0.4);
    EXPECT_THAT(diary, ElementsAre("second"));
}

TEST(DelayedCallsTest, EndWithTheirOwner) {
    World world;
    SceneObject& owner = SceneObject::Create("Owner");
    int calls = 0;
    DelayedCalls::AddDelayedAction(&owner, [&] { ++calls; }, 1);
    // The condition is asked once immediately, which makes calls 1. Both calls use the same
    // counter, so a late run of either would show after the owner is gone.
    DelayedCalls::InvokeOnCondition(&owner, [&] { return ++calls == 3; }, [&] { ++calls; }, 1);
    EXPECT_EQ(calls, 1);
    owner.Destroy();
    World::Frames(5, 0.5);
    EXPECT_EQ(calls, 1);
}

TEST(DelayedCallsTest, AskAgainUntilTheConditionHolds) {
    World world;
    int asked = 0;
    int done = 0;
    DelayedCalls::InvokeOnCondition(nullptr, [&] { return ++asked == 3; }, [&] { ++done; }, 1);
    // Asked at 0, 1 and 2 seconds; the five frames cover 2.5, and after the third answer the
    // asking stops.
    EXPECT_EQ(asked, 1);
    World::Frames(5, 0.5);
    EXPECT_EQ(asked, 3);
    EXPECT_EQ(done, 1);
    DelayedCalls::InvokeOnCondition(nullptr, [] { return true; }, [&] { ++done; }, 1);
    EXPECT_EQ(done, 2) << "at once when it holds already";
}

TEST(CoroutinerSingletonTest, RunsRoutinesUntilTheyAreCancelled) {
    World world;
    Diary diary;
    Clock::SetScale(0);
    auto& host = CoroutinerSingleton::Instance();
    host.AddDelayedAction([&] { diary.push_back("kept"); }, 1);
    host.CancelCoroutine(host.AddDelayedAction([&] { diary.push_back("cancelled"); }, 1));
    World::Frames(3, 0.5);
    EXPECT_THAT(diary, ElementsAre("kept"));
}
