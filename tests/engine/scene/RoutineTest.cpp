#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>
#include <memory>

#include "World.h"
#include "engine/scene/Clock.h"

using testing::ElementsAre;

namespace {

class Host : public Component {
public:
    Diary diary;

    Routine Say(std::string word) {
        diary.push_back(word);
        co_return;
    }
    Routine Count(int frames) {
        for (int i = 0; i < frames; ++i) {
            diary.push_back(std::to_string(i));
            co_yield NextFrame{};
        }
        diary.push_back("end");
    }
    Routine Parent() {
        diary.push_back("before");
        co_yield Count(1);
        diary.push_back("after");
    }
    Routine WaitFor(Wait wait) {
        co_yield std::move(wait);
        diary.push_back(std::to_string(Clock::FrameCount()));
    }
    Routine StopAllAndGoOn() {
        co_yield NextFrame{};
        StopRoutines();
        diary.push_back("finishes its step");
        Start(Say("new one"));
        co_yield NextFrame{};
        diary.push_back("never");
    }
    Routine Fail() {
        co_yield NextFrame{};
        Ref<SceneObject>()->SetActive(false);
    }
    Routine GoesOnAfter(Routine other) {
        co_yield std::move(other);
        diary.push_back("went on");
    }
};

Host& MakeHost() { return SceneObject::Create("Host").Add<Host>(); }

}  // namespace

TEST(Routine, FirstStepRunsInsideTheStartAndANestedOneHandsBackInTheSameFrame) {
    World world;
    Host& host = MakeHost();
    Routine unused = host.Say("never started");
    EXPECT_TRUE(host.diary.empty());
    RoutineHandle handle = host.Start(host.Parent());
    EXPECT_THAT(host.diary, ElementsAre("before", "0"));
    World::Frames(1);
    EXPECT_THAT(host.diary, ElementsAre("before", "0", "end", "after"));
    EXPECT_FALSE(handle.Running());
}

TEST(Routine, WaitsTakeTheTimeTheySay) {
    struct Case {
        const char* name;
        std::function<Wait()> wait;
        float timeScale;
        int frame;  // in which it goes on; 0 is never
    };
    for (const Case& one : std::vector<Case>{
             {"frame", [] { return Wait(NextFrame{}); }, 1, 1},
             {"frame at time scale 0", [] { return Wait(NextFrame{}); }, 0, 1},
             {"no seconds take a frame", [] { return Wait(Seconds{0}); }, 1, 1},
             {"seconds", [] { return Wait(Seconds{0.25f}); }, 1, 15},
             {"seconds at double speed", [] { return Wait(Seconds{0.25f}); }, 2, 8},
             {"seconds at time scale 0", [] { return Wait(Seconds{0.25f}); }, 0, 0},
             {"real seconds at time scale 0", [] { return Wait(RealSeconds{0.25f}); }, 0, 15},
             {"end of frame", [] { return Wait(EndOfFrame{}); }, 1, 1},
             {"condition", [] { return Wait(Until{[] { return Clock::FrameCount() >= 4; }}); }, 1, 4},
             {"condition in vain", [] { return Wait(Until{[] { return false; }, 0.25f}); }, 1, 15},
         }) {
        SCOPED_TRACE(one.name);
        World world;
        Clock::SetScale(one.timeScale);
        Host& host = MakeHost();
        host.Start(host.WaitFor(one.wait()));
        World::Frames(30);
        EXPECT_EQ(host.diary, one.frame ? Diary{std::to_string(one.frame)} : Diary{});
    }
}

TEST(Routine, AWaitForTheEndThatBeginsThereEndsWithTheNextFrame) {
    World world;
    struct Twice : Component {
        std::vector<int64_t> frames;
        Routine Run() {
            for (int i = 0; i < 2; ++i) {
                co_yield EndOfFrame{};
                frames.push_back(Clock::FrameCount());
            }
        }
    };
    Twice& twice = SceneObject::Create().Add<Twice>();
    twice.Start(twice.Run());
    World::Frames(3);
    EXPECT_THAT(twice.frames, ElementsAre(1, 2));
}

TEST(Routine, StopAllFromInsideLetsTheStepFinishAndAnotherBegin) {
    World world;
    Host& host = MakeHost();
    host.Start(host.StopAllAndGoOn());
    World::Frames(4);
    EXPECT_THAT(host.diary, ElementsAre("finishes its step", "new one"));
}

TEST(Routine, EndsWithItsObjectButNotWithItsComponentAlone) {
    World world;
    Host& host = MakeHost();
    SceneObject& parent = SceneObject::Create("Parent");
    host.Object().SetParent(&parent);
    host.Start(host.Count(100));
    host.SetEnabled(false);
    World::Frames(1);
    EXPECT_THAT(host.diary, ElementsAre("0", "1"));
    parent.SetActive(false);
    parent.SetActive(true);
    World::Frames(2);
    EXPECT_THAT(host.diary, ElementsAre("0", "1"));
    EXPECT_EQ(Routines::Count(), 0);
    parent.SetActive(false);
    EXPECT_FALSE(host.Start(host.Count(1)).Running());
    EXPECT_EQ(host.diary.size(), 2u);
}

TEST(Routine, WhatItRunsOnStaysInMemoryWhenDestroyed) {
    World world;
    Host& runner = MakeHost();
    Host& other = MakeHost();
    Ref<Host> weak(other);
    runner.Start(other.Count(3));  // a member of one component, run by another
    other.Object().Destroy();
    World::Frames(5);
    EXPECT_FALSE(weak);
    EXPECT_FALSE(runner.diary.size());
}

TEST(Routine, AnErrorEndsItAndItsParentGoesOn) {
    World world;
    Host& host = MakeHost();
    host.Start(host.GoesOnAfter(host.Fail()));
    World::Frames(2);
    EXPECT_THAT(host.diary, ElementsAre("went on"));
}

TEST(Routine, CanBeSteppedByHandAndItsWaitPassedOnOrDropped) {
    World world;
    struct Machine : Component {
        Diary diary;
        bool leave = false;
        Routine Inner() {
            co_yield Say("nested");
            diary.push_back("second step");
            co_yield Say("dropped");
            diary.push_back("never");
        }
        Routine Say(std::string word) {
            diary.push_back(word);
            co_return;
        }
        Routine Outer() {
            Routine inner = Inner();
            while (inner.Step()) {
                Wait wait = inner.TakeWait();
                if (leave) break;
                co_yield std::move(wait);
                leave = true;
            }
            diary.push_back("left");
        }
    };
    Machine& machine = SceneObject::Create().Add<Machine>();
    machine.Start(machine.Outer());
    EXPECT_THAT(machine.diary, ElementsAre("nested", "second step", "left"));
}

TEST(Routine, KeepsTheSharedObjectThatItRunsOn) {
    World world;
    struct Command : std::enable_shared_from_this<Command> {
        explicit Command(Diary& diary) : diary(diary) {}
        ~Command() { diary.push_back("gone"); }
        Diary& diary;
        Routine Run() {
            co_yield NextFrame{};
            diary.push_back("ran");
        }
    };
    Host& host = MakeHost();
    host.Start(std::make_shared<Command>(host.diary)->Run());
    EXPECT_TRUE(host.diary.empty());
    World::Frames(1);
    EXPECT_THAT(host.diary, ElementsAre("ran", "gone"));
}
