/*
 * Pins down the order in which a priority queue of commands runs, what holds it up and what Stop
 * leaves alive. QueueWorld puts a StepQueue on a scene object, the tests fill it before or between
 * frames, and the commands write into the world's shared diary. What is added to the queue waits
 * for a frame, so Count can be read right after adding. What is started beside the queue doesn't
 * wait its turn, but holds up priorities.
 */
#include "rules/turn/StepQueue.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/Clock.h"
#include "engine/scene/World.h"
#include "rules/commands/AsyncPauseCommand.h"
#include "rules/commands/GravityCommand.h"
#include "rules/turn/ChainCommand.h"
#include "rules/turn/SimpleCommands.h"

using testing::ElementsAre;
using enum StepQueuePriority;

namespace {

struct QueueWorld : World {
    // Writes its name, lasts so many frames, and writes its name again.
    struct Note : ICommand {
        // With frames at 0 the command ends in the frame that starts it and leaves one entry,
        // otherwise it leaves two.
        Note(Diary& diary, std::string name, int frames = 0) : diary(diary), name(std::move(name)), frames(frames) {}
        Routine Execute() override {
            diary.push_back(name);
            for (int i = 0; i < frames; ++i) co_yield NextFrame{};
            if (frames > 0) diary.push_back(name + " ends");
        }
        Diary& diary;
        std::string name;
        int frames;
    };
    std::shared_ptr<Note> Make(std::string name, int frames = 0) {
        return std::make_shared<Note>(diary, std::move(name), frames);
    }
    std::shared_ptr<ICommand> Do(std::function<void()> action) {
        return std::make_shared<CustomCommand>(std::move(action));
    }

    StepQueue& queue = SceneObject::Create("Level").Add<StepQueue>();
};

struct SpecialGravity : GravityCommand {};

}  // namespace

TEST(StepQueue, RunsWhatWasQueuedBeforeItsStartByPriorityThenOrder) {
    QueueWorld world;
    world.queue.Add(world.Make("final 1"), Finalize);
    world.queue.Add(world.Make("final 2"), Finalize);
    world.queue.Add(world.Make("late"), Late);
    world.queue.Add(world.Make("match"), Automatch);
    EXPECT_EQ(world.queue.Count(), 4);
    // One frame is enough for all four, since a command that ends at once lets the next one begin.
    // Priorities go Automatch, Late, Finalize.
    world.Frames(1);
    EXPECT_THAT(world.diary, ElementsAre("match", "late", "final 1", "final 2"));
    EXPECT_FALSE(world.queue.IsQueueBusy());
}

TEST(StepQueue, ARunningCommandIsFinishedFirstAndTheNextFollowsInTheSameFrame) {
    QueueWorld world;
    world.queue.Add(world.Make("late", 3), Late);
    world.Frames(2);
    world.queue.Add(world.Make("final"), Finalize);
    world.queue.Add(world.Make("match"), Automatch);
    EXPECT_TRUE(world.queue.IsQueueBusy());
    EXPECT_THAT(world.diary, ElementsAre("late"));
    // The first frame started it and its three waits end in frame 4, where both newcomers follow.
    // Match overtakes final by priority, though it was added later.
    world.Frames(2);
    EXPECT_THAT(world.diary, ElementsAre("late", "late ends", "match", "final"));
}

TEST(StepQueue, ACommandBesideTheQueueHoldsItsOwnPriorityAndTheLowerOnes) {
    QueueWorld world;
    auto pause = std::make_shared<AsyncPauseCommand>();
    // The same command is registered twice, and its single completion has to release both entries.
    world.queue.ExecuteSimultaniously(pause, Automove);
    world.queue.ExecuteSimultaniously(pause, Automove);
    for (auto [name, priority] : {std::pair("match", Automatch), {"move", Automove}, {"final", Finalize}})
        world.queue.Add(world.Make(name), priority);
    world.Frames(3);
    EXPECT_THAT(world.diary, ElementsAre("match"));

    pause->SetIsCompleted(true);
    EXPECT_TRUE(world.queue.IsQueueBusy());
    world.Frames(2);
    EXPECT_THAT(world.diary, ElementsAre("match", "move", "final"));
    EXPECT_FALSE(world.queue.IsQueueBusy());
}

TEST(StepQueue, TellsOfEachFallAfterItHasLeftTheQueue) {
    QueueWorld world;
    std::vector<int> counts;
    // Count is read inside the callback: 2 after the first gravity command has gone, 0 after the
    // derived one. The Note between them tells of nothing, or there would be a third number.
    auto steps = world.queue.OnStep.Add([&] { counts.push_back(world.queue.Count()); });
    world.queue.Add(std::make_shared<GravityCommand>(), Automatch);
    world.queue.Add(world.Make("match"), Automatch);
    world.queue.Add(std::make_shared<SpecialGravity>(), Automatch);
    world.Frames(10);
    EXPECT_THAT(counts, ElementsAre(2, 0));
}

TEST(StepQueue, OneOfAKindIsEnoughForThoseWhoSaySo) {
    QueueWorld world;
    auto gravity = [] { return std::make_shared<GravityCommand>(); };
    // AddIfNotRepeat compares the exact class with the last command queued, AddIfNotContains with
    // all of that priority.
    world.queue.AddIfNotRepeat(gravity(), Automatch);
    world.queue.AddIfNotRepeat(gravity(), Automatch);
    EXPECT_EQ(world.queue.Count(), 1);
    world.queue.AddIfNotRepeat(std::make_shared<SpecialGravity>(), Automatch);
    EXPECT_EQ(world.queue.Count(), 2) << "a derived class is another one";
    world.queue.AddIfNotRepeat(gravity(), Automatch);
    EXPECT_EQ(world.queue.Count(), 3) << "only the last one counts";
    world.queue.AddIfNotContains(gravity(), Automatch);
    EXPECT_EQ(world.queue.Count(), 3);
    world.queue.AddIfNotContains(gravity(), Late);
    EXPECT_EQ(world.queue.Count(), 4) << "each priority for itself";

    // Stop empties the queue, so there is no last command to repeat, yet new ones are still taken
    // and counted.
    world.queue.Stop();
    world.queue.AddIfNotRepeat(gravity(), Automatch);
    EXPECT_EQ(world.queue.Count(), 1);
}

TEST(StepQueue, ARunningCommandStillCountsAsThere) {
    QueueWorld world;
    world.queue.Add(world.Make("first", 5), Automatch);
    world.Frames(1);
    // Both are of class Note, and the differing names don't matter.
    world.queue.AddIfNotRepeat(world.Make("second"), Automatch);
    EXPECT_EQ(world.queue.Count(), 1);
}

TEST(StepQueue, StoppedItRunsNothingMoreOfItsOwnButStillStartsThingsBesideIt) {
    QueueWorld world;
    world.queue.Add(world.Do([&] { world.queue.Stop(); }), Automatch);  // from inside a command
    world.queue.Add(world.Make("match"), Automatch);
    // It has begun before Stop comes in the first frame, so its name is in the diary. Stop cuts it
    // off, and "beside ends" is never written.
    world.queue.ExecuteSimultaniously(
        std::make_shared<ChainAsyncCommand>(std::vector<std::shared_ptr<ICommand>>{world.Make("beside", 5)}), Late);
    world.Frames(10);
    EXPECT_THAT(world.diary, ElementsAre("beside"));
    EXPECT_FALSE(world.queue.IsQueueBusy());

    world.queue.Add(world.Make("later"), Automatch);
    auto chain = std::make_shared<ChainAsyncCommand>();
    chain->Add(world.Make("result"));
    world.queue.ExecuteSimultaniously(chain, Automatch);
    world.Frames(3);
    EXPECT_THAT(world.diary, ElementsAre("beside", "result"));
    EXPECT_TRUE(chain->IsCompleted());
}

TEST(StepQueue, AFailingCommandDoesNotHoldUpTheOthers) {
    QueueWorld world;
    Log::SetEcho(false);
    struct Broken : ICommand {
        // Without a co_yield this is a plain function, which throws while it is being called and
        // before any coroutine exists.
        Routine Execute() override { throw std::runtime_error("broken"); }
    };
    auto chain = std::make_shared<ChainAsyncCommand>();
    chain->Add(std::make_shared<Broken>());
    chain->Add(world.Make("chained"));
    world.queue.ExecuteSimultaniously(chain, Automatch);
    world.queue.Add(std::make_shared<Broken>(), Automatch);
    world.queue.Add(world.Do([] { throw std::runtime_error("broken"); }), Automatch);
    world.queue.Add(world.Make("next"), Automatch);
    world.Frames(2);
    Log::SetEcho(true);
    EXPECT_THAT(world.diary, ElementsAre("chained", "next"));
}

TEST(StepQueue, PausesLastInTimeOfPlay) {
    QueueWorld world;
    world.queue.Add(std::make_shared<PauseCommand>(0.5f), Automatch);
    world.queue.Add(world.Make("after"), Automatch);
    // Five frames aren't yet the whole 0.5 s, since the first one only starts the pause. The 20
    // frames at scale 0 last 2 s and must add nothing; the last three bring the rest.
    world.Frames(5, 0.1);
    Clock::SetScale(0);
    world.Frames(20, 0.1);
    EXPECT_TRUE(world.diary.empty());
    Clock::SetScale(1);
    world.Frames(3, 0.1);
    EXPECT_THAT(world.diary, ElementsAre("after"));
}
