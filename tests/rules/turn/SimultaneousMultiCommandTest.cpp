/*
 * Checks how a group of commands is launched, by letting small coroutines note the moment they
 * begin. StartTimes hands three of them to the command, a RunningLevel drives the frames, and the
 * shared vector of times is compared afterwards. A second entry, -1, follows only after a second,
 * which shows whether a coroutine lived that long.
 */
#include "rules/turn/SimultaneousMultiCommand.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/Clock.h"
#include "rules/RunningLevel.h"
#include "rules/commands/AsyncPauseCommand.h"

using testing::ElementsAre;
using testing::FloatNear;

namespace {

struct StartTimes {
    struct Note : ICommand {
        explicit Note(std::vector<float>& times) : times(times) {}
        Routine Execute() override {
            times.push_back(static_cast<float>(Clock::Time()));
            co_yield Seconds{1};
            times.push_back(-1);
        }
        std::vector<float>& times;
    };
    std::vector<std::shared_ptr<ICommand>> Three() {
        return {std::make_shared<Note>(times), std::make_shared<Note>(times), std::make_shared<Note>(times)};
    }
    std::vector<float> times;
};

}  // namespace

TEST(SimultaneousMultiCommand, StartsOneAfterAnother) {
    RunningLevel level;
    StartTimes starts;
    // A first wait of 0.1 s and gaps of 0.2 s give starts at 0.1, 0.3 and 0.5 s. The 60 frames
    // cover 0.6 s, so the first -1, due at about 1.1 s, isn't there yet.
    auto command = std::make_shared<SimultaneousMultiCommand>(starts.Three(), 0.2f, 0.1f);
    command->ExecuteAsync();
    level.Frames(60, 0.01);
    EXPECT_THAT(starts.times, ElementsAre(FloatNear(0.1f, 0.011f), FloatNear(0.3f, 0.011f), FloatNear(0.5f, 0.011f)));
    EXPECT_TRUE(command->IsCompleted()) << "nobody waits for commands that can't tell";
}

TEST(SimultaneousMultiCommand, WaitsForThoseThatCanTell) {
    RunningLevel level;
    StartTimes starts;
    auto commands = starts.Three();
    auto pause = std::make_shared<AsyncPauseCommand>();
    commands.push_back(pause);
    auto command = std::make_shared<SimultaneousMultiCommand>(commands);
    command->ExecuteAsync();
    level.Frames(5);
    EXPECT_EQ(starts.times.size(), 3u);
    EXPECT_FALSE(command->IsCompleted());
    pause->SetIsCompleted(true);
    level.Frames(2);
    EXPECT_TRUE(command->IsCompleted());
}

TEST(SimultaneousMultiCommand, WithoutCommandsEndsAtOnce) {
    RunningLevel level;
    auto command = std::make_shared<SimultaneousMultiCommand>(std::vector<std::shared_ptr<ICommand>>(), 1.f, 1.f);
    // The two waits of 1 s are skipped: it is completed before a frame has run.
    command->ExecuteAsync();
    EXPECT_TRUE(command->IsCompleted());
}

TEST(SimultaneousMultiCommand, WhatItStartedEndsWithTheLevel) {
    RunningLevel level;
    StartTimes starts;
    std::make_shared<SimultaneousMultiCommand>(starts.Three())->ExecuteAsync();
    level.Frames(5);
    // Had the notes lived on, they would have added their -1 within the 120 frames and made the
    // size 6.
    level.Queue().Stop();
    level.location->Destroy();
    level.Frames(120);
    EXPECT_EQ(starts.times.size(), 3u);
}
