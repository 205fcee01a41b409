/*
 * Checks how the event bus passes the events of a level to its controllers, and how three of them
 * act on those events. Hearers write what they are told into the shared diary of the level, so the
 * order of the calls can be compared as a list. The bus tests add, remove and break controllers in
 * the middle of an event. The later ones run the move counter, the telling of the pieces and the
 * delayed actions on a running level.
 */
#include "rules/turn/EventBus.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Element.h"
#include "board/pieces/ElementContextBehaviour.h"
#include "engine/scene/Clock.h"
#include "rules/RunningLevel.h"
#include "rules/turn/CycleController.h"
#include "rules/turn/DelayedActionInvoker.h"
#include "rules/turn/FlowController.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Writes down what it hears.
struct Hearer : LocController {
    // Stays null for a hearer that is not made by BusWorld::Add; such a hearer notes nothing.
    Diary* diary = nullptr;
    std::string name;
    std::function<void()> onCycleEnd;

    void Note(const std::string& what) {
        if (diary) diary->push_back(name + what);
    }
    // Sets a flag instead of writing a note, because it runs inside AddHandler, before Add has
    // handed over the diary and the name. The same goes for OnBeginPlay when play is already on.
    void OnAdd() override { added = true; }
    void OnRemove() override { Note("removed"); }
    void OnBeginPlay() override { beginsPlay = true; }
    void OnEndPlay() override { Note("end of play"); }
    void OnCycleEnd() override {
        // The note comes before the callback, so it stands in the diary ahead of whatever the
        // callback does, and also when the callback throws.
        Note("cycle ends");
        if (onCycleEnd) onCycleEnd();
    }
    void OnStep() override { Note("step"); }
    void OnCycleStart(bool success) override { Note(success ? "cycle" : "no cycle"); }

    bool added = false;
    bool beginsPlay = false;
};

struct BusWorld : RunningLevel {
    // The name is put straight in front of each note, so the tests give it a space at its end: "1
    // " makes "1 cycle".
    Hearer& Add(std::string name) {
        Hearer& hearer = Bus().AddHandler<Hearer>();
        hearer.diary = &diary;
        hearer.name = std::move(name);
        return hearer;
    }
};

// Adds nothing; a class of its own is all that the lookup by class needs.
struct SpecialHearer : Hearer {};

}  // namespace

TEST(EventBus, TellsInTheOrderOfAdding) {
    BusWorld world;
    world.Add("1 ");
    world.Add("2 ");
    // Listeners to the event hear of the end of a cycle after all the controllers, although this
    // one was added before the cycle began.
    auto end = world.Bus().OnCycleEndEvent.Add([&] { world.diary.push_back("event"); });
    world.Bus().StartCycle(true);
    world.Bus().StartCycle(false);
    world.Bus().Step();
    world.Bus().EndCycle();
    world.Bus().EndPlay();
    EXPECT_THAT(world.diary, ElementsAre("1 cycle", "2 cycle", "1 no cycle", "2 no cycle", "1 step", "2 step",
                                         "1 cycle ends", "2 cycle ends", "event", "1 end of play", "2 end of play"));
}

TEST(EventBus, WhoComesDuringPlayBeginsAtOnce) {
    BusWorld world;
    Hearer& early = world.Add("");
    EXPECT_TRUE(early.added);
    // Added before play, a hearer waits for Play to begin; one added later has begun by the time
    // Add returns.
    EXPECT_FALSE(early.beginsPlay);
    world.location->Play();
    EXPECT_TRUE(early.beginsPlay);
    EXPECT_TRUE(world.Add("").beginsPlay);
}

TEST(EventBus, ControllersComeAndGoWhileTheyAreTold) {
    BusWorld world;
    Hearer& first = world.Add("1 ");
    world.Add("2 ");
    world.Add("3 ");
    // Runs while the bus is at position 0. Removing the first moves 2 to that position and 3 to
    // position 1, where the walk goes on, so 2 is not told this time. The fourth is added at the
    // end and is still reached.
    first.onCycleEnd = [&] {
        world.Bus().RemoveHandler(&first);
        world.Add("4 ");
    };
    world.Bus().EndCycle();
    EXPECT_THAT(world.diary, ElementsAre("1 cycle ends", "1 removed", "3 cycle ends", "4 cycle ends"))
        << "the list is walked by position";
    // The removed controller lives on until the next frame, so its callback can finish while the
    // bus is still telling; after that the Ref is empty.
    EXPECT_FALSE(first.isDestroyed);
    Ref<Hearer> gone = first;
    world.Frames(1);
    EXPECT_FALSE(gone);
}

TEST(EventBus, KnowsItsControllersByTheirOwnClass) {
    BusWorld world;
    // Put on the object directly and not through AddHandler, so the bus doesn't know it and
    // removing it must not call OnRemove.
    Hearer& stranger = world.location->queue->Object().Add<Hearer>();
    stranger.diary = &world.diary;
    world.Bus().RemoveHandler(&stranger);
    world.Bus().AddHandler<SpecialHearer>();
    EXPECT_THAT(world.diary, IsEmpty());
    EXPECT_TRUE(world.Bus().Contains<SpecialHearer>());
    // A class derived from Hearer doesn't count as a Hearer here.
    EXPECT_FALSE(world.Bus().Contains<Hearer>());
}

TEST(EventBus, AnErrorInOneControllerLeavesTheOthersTold) {
    BusWorld world;
    Log::SetEcho(false);
    world.Add("1 ").onCycleEnd = [] { throw std::runtime_error("broken"); };
    world.Add("2 ");
    world.Bus().EndCycle();
    // The echo is a setting of the whole program, so it is turned on again for the tests that
    // follow.
    Log::SetEcho(true);
    EXPECT_THAT(world.diary, ElementsAre("1 cycle ends", "2 cycle ends"));
}

TEST(FlowController, OnlyAMoveThatCountsIsSpent) {
    RunningLevel level;
    level.Bus().AddHandler<FlowController>();
    LocProgress& progress = *level.location->model->progress;
    progress.turns.SetValue(20);
    // Neither a move before play nor one that failed is counted, so the turns are still 20 after
    // both calls. The one successful move during play makes them 19.
    level.Bus().StartCycle(true);  // before play
    level.location->Play();
    level.Bus().StartCycle(false);
    EXPECT_EQ(progress.turns.Value(), 20);
    EXPECT_EQ(progress.turnsSpent.Value(), 0);
    level.Bus().StartCycle(true);
    EXPECT_EQ(progress.turns.Value(), 19);
    EXPECT_EQ(progress.turnsSpent.Value(), 1);
    // Cycles are counted at their end, whether or not a move was spent: two ends make 2.
    level.Bus().EndCycle();
    level.Bus().EndCycle();
    EXPECT_EQ(progress.cycles.Value(), 2);
}

namespace {

struct PieceProbe : ElementContextBehaviour {
    // Must be set before the first event, as calling an empty function throws.
    std::function<void(const std::string&)> tell;
    void OnCycleStart(bool success) override { tell(success ? "cycle" : "no cycle"); }
    void OnStep() override { tell("step"); }
    void OnCycleEnd() override { tell("end"); }
};

}  // namespace

TEST(CycleController, TellsEveryPieceAndQueuesTheEndOfTheMove) {
    RunningLevel level;
    level.Bus().AddHandler<CycleController>();
    level.location->grid = std::make_shared<LocationGrid>(2, 2);
    LocationGrid& grid = *level.location->grid;
    // The pieces are set in mixed order on purpose. They are told by x, then by y, and in one cell
    // the match layer comes before the blocker.
    for (Point point : {Point{1, 0}, {0, 1}, {0, 0, Layer::Blocker}, {0, 0}}) {
        Element& piece = SceneObject::Create("Piece").Add<Element>();
        piece.Object().Add<PieceProbe>().tell = [&, at = point.ToString()](const std::string& what) {
            level.diary.push_back(what + " " + at);
            // The first piece told takes the one at (0, 1) off the board, yet that one still hears
            // of this cycle. From the next event on it is gone: three pieces with a step and an
            // end each make the 6 entries below.
            grid.Set({0, 1}, nullptr);  // it was on the board when the telling began
        };
        grid.Set(point, piece);
    }
    level.Bus().StartCycle(false);
    EXPECT_THAT(level.diary, ElementsAre("no cycle Point(0, 0, Match)", "no cycle Point(0, 0, Blocker)",
                                         "no cycle Point(0, 1, Match)", "no cycle Point(1, 0, Match)"));
    // A failed move queues nothing, while the successful one at the end puts 4 actions into the
    // queue.
    EXPECT_EQ(level.Queue().Count(), 0);
    level.diary.clear();
    level.Bus().Step();
    level.Bus().EndCycle();
    EXPECT_EQ(level.diary.size(), 6u);
    level.Bus().StartCycle(true);
    EXPECT_EQ(level.Queue().Count(), 4);
}

TEST(DelayedActionInvoker, ActsInTimeOfPlayAndEndsWithTheLevel) {
    RunningLevel level;
    auto& invoker = level.Bus().AddHandler<DelayedActionInvoker>();
    int acted = 0;
    invoker.AddDelayedAction([&] { ++acted; }, 0.5f);
    invoker.AddDelayedAction([&] { ++acted; }, 2);
    // An empty action may be added; when its time comes it is passed over without an error.
    invoker.AddDelayedAction({}, 0.1f);
    // With the clock stopped, ten frames of 0.1 bring no action any nearer.
    Clock::SetScale(0);
    level.Frames(10, 0.1);
    EXPECT_EQ(acted, 0);
    Clock::SetScale(1);
    // 0.7 seconds of play are enough for the action at 0.5 but not for the one at 2.
    level.Frames(7, 0.1);
    EXPECT_EQ(acted, 1);
    level.location->Destroy();
    // Three more seconds would reach the second action, but it ended with the level.
    level.Frames(30, 0.1);
    EXPECT_EQ(acted, 1);
}
