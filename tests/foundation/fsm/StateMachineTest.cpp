/*
 * Runs state machines through an FSMRunner and reads from a diary which state did what in which
 * frame. ScriptedState writes each step and its leaving, Machine joins two such states and notes
 * its end, and FsmTest starts it on a runner. A state names its successor by type, the machine
 * changes over when the running step is done, and the runner begins a machine anew when it has
 * ended. StartFSM() already runs the first step, so a diary after one frame holds two.
 */
#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "foundation/fsm/FSMRunner.h"

using testing::ElementsAre;

namespace {

// What a state does in each step, up to its end. The step's number counts from 1 at every visit.
class ScriptedState : public IState {
public:
    ScriptedState(Diary& diary, std::string name, int steps) : diary(diary), name(std::move(name)), steps(steps) {}

    // onStep is called before the yield, so a successor named there still belongs to this step.
    // With 0 steps the routine ends without waiting for a frame.
    Routine Execute() override {
        for (int step = 1; step <= steps; ++step) {
            diary.push_back(name + std::to_string(step));
            if (onStep) onStep(step);
            co_yield NextFrame{};
        }
    }
    void EndExit() override { diary.push_back(name + " left"); }

    // Lets a test name the successor from outside, as a click would, or from onStep.
    template <class State>
    void Leave() {
        BeginExit<State>();
    }

    std::function<void(int step)> onStep;
    Diary& diary;
    std::string name;
    int steps;
};

// Types of their own, because successors are named by type and not by object.
struct Idle : ScriptedState {
    using ScriptedState::ScriptedState;
};
struct Play : ScriptedState {
    using ScriptedState::ScriptedState;
};
// Not added to Machine, so leaving for it finds no state.
struct Stranger : ScriptedState {
    using ScriptedState::ScriptedState;
};

class Machine : public StateMachine {
public:
    // 100 steps are more than the tests run, so by default a state ends only when it is told to.
    explicit Machine(Diary& diary, int idleSteps = 100, int playSteps = 100)
        : idle(std::make_shared<Idle>(diary, "idle", idleSteps)),
          play(std::make_shared<Play>(diary, "play", playSteps)) {
        AddState(idle);
        AddState(play);
        SetState(idle);
        // Notes whether the machine still counts as running when the end is announced. The diary
        // is held by reference and must outlive the machine.
        OnStateMachineEnd.Add(nullptr, [&diary](StateMachine& ended) {
            diary.push_back(ended.FSMRunned() ? "end while running" : "end");
        });
    }
    std::shared_ptr<Idle> idle;
    std::shared_ptr<Play> play;
};

struct FsmTest : testing::Test {
    World world;
    Diary& diary = world.diary;
    FSMRunner& runner = SceneObject::Create("Runner").Add<FSMRunner>();

    std::shared_ptr<Machine> StartMachine(int idleSteps = 100, int playSteps = 100) {
        auto machine = std::make_shared<Machine>(diary, idleSteps, playSteps);
        runner.StartFSM(machine);
        return machine;
    }
    // Empties the diary as well, so that the next comparison sees only what came since.
    Diary TakeDiary() { return std::exchange(diary, {}); }
};

TEST_F(FsmTest, SuccessorBeginsInTheStepThatEndsAState) {
    auto machine = StartMachine();
    EXPECT_TRUE(machine->FSMRunned());
    machine->idle->onStep = [&](int step) {
        if (step != 2) return;
        machine->idle->Leave<Stranger>();  // unknown: changes nothing
        machine->idle->Leave<Idle>();
        machine->idle->Leave<Play>();  // the last one named counts
    };
    World::Frames(1);
    // Step 2 ends idle, and play takes its first step in the same frame; no frame is lost between
    // them.
    EXPECT_THAT(TakeDiary(), ElementsAre("idle1", "idle2", "idle left", "play1"));
    EXPECT_EQ(machine->State(), machine->play);

    machine->idle->Leave<Idle>();  // nobody listens to a state that was left
    World::Frames(1);
    EXPECT_THAT(TakeDiary(), ElementsAre("play2"));
}

TEST_F(FsmTest, StateThatNamesItsSuccessorFromAClickRunsOneMoreStep) {
    auto machine = StartMachine();
    World::Frames(1);
    TakeDiary();
    machine->idle->Leave<Idle>();  // to itself: left and begun anew
    World::Frames(2);
    // Named between frames, the successor waits for one more step: idle3 still runs, then idle is
    // left and begins again at 1, all in one frame.
    EXPECT_THAT(diary, ElementsAre("idle3", "idle left", "idle1", "idle2"));
}

TEST_F(FsmTest, ForceQuitEndsAfterOneMoreStepAndTheRunnerBeginsAnew) {
    auto machine = StartMachine();
    machine->forceQuit = true;
    World::Frames(1);
    // One frame holds the last step, the end and the first step of the new run. The flag is
    // cleared on the way, or the new run would quit as well.
    EXPECT_THAT(TakeDiary(), ElementsAre("idle1", "idle2", "idle left", "end", "idle1"));
    EXPECT_FALSE(machine->forceQuit);

    // It goes on listening to the state in which the last run ended.
    machine->idle->Leave<Play>();
    World::Frames(1);
    EXPECT_THAT(TakeDiary(), ElementsAre("idle2", "idle left", "play1"));
}

TEST_F(FsmTest, RunThatEndsAtOnceBeginsAgainInTheNextFrame) {
    auto machine = StartMachine(0);
    EXPECT_THAT(TakeDiary(), ElementsAre("idle left", "end"));
    // A run without a step waits for the next frame to begin again; starting over at once would
    // never end.
    World::Frames(2);
    EXPECT_THAT(TakeDiary(), ElementsAre("idle left", "end", "idle left", "end"));
    machine->idle->steps = 1;
    World::Frames(1);
    EXPECT_THAT(TakeDiary(), ElementsAre("idle1"));
}

TEST_F(FsmTest, StatesSetThePace) {
    struct Slow : IState {
        explicit Slow(Diary& diary) : diary(diary) {}
        Routine Execute() override {
            co_yield RealSeconds{1};
            diary.push_back("a second");
            // Yielding a routine waits until it has ended, so both comes after another, in the
            // same frame.
            co_yield Nested();
            diary.push_back("both");
        }
        Routine Nested() {
            co_yield RealSeconds{1};
            diary.push_back("another");
        }
        Diary& diary;
    };
    auto machine = std::make_shared<StateMachine>();
    machine->SetState(std::make_shared<Slow>(diary));
    runner.StartFSM(machine);
    // Three frames make 0.9 seconds, still short of one; the fourth passes it at 1.2. The nested
    // second counts from there and needs four more frames, as three again make only 0.9.
    World::Frames(3, 0.3);
    EXPECT_TRUE(diary.empty());
    World::Frames(1, 0.3);
    EXPECT_THAT(diary, ElementsAre("a second"));
    World::Frames(4, 0.3);
    EXPECT_THAT(diary, ElementsAre("a second", "another", "both"));
}

TEST_F(FsmTest, RunnerStaysThroughChangesOfSceneAndItsMachineEndsWithIt) {
    auto machine = StartMachine();
    Scene::Clear();
    World::Frames(1);
    EXPECT_THAT(TakeDiary(), ElementsAre("idle1", "idle2"));

    runner.Object().Destroy();
    World::Frames(2);
    TakeDiary();
    // Announced by hand after the runner is gone. The machine still counts as running, since its
    // run was broken off, and no new run follows in the next frame.
    machine->OnStateMachineEnd(*machine);
    World::Frames(1);
    EXPECT_THAT(diary, ElementsAre("end while running"));
}

TEST_F(FsmTest, NewMachineTakesTheOldOnesPlace) {
    auto old = StartMachine();
    auto next = StartMachine();
    old->forceQuit = true;
    World::Frames(1);
    TakeDiary();
    World::Frames(1);
    // Only the new machine writes now, at its third step. The old one quit in the frame before
    // and, having lost its place, was not begun again.
    EXPECT_THAT(diary, ElementsAre("idle3"));
    EXPECT_FALSE(old->FSMRunned());
    EXPECT_TRUE(next->FSMRunned());
}

}  // namespace
