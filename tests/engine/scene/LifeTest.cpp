#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "World.h"
#include "engine/base/Log.h"

using testing::ElementsAre;

namespace {

class Caller : public Component {
public:
    std::function<void(Caller&)> onWake, onStart, onFrame, onDisable, onDestroy;
    void OnWake() override { Run(onWake); }
    void OnStart() override { Run(onStart); }
    void OnFrame() override { Run(onFrame); }
    void OnDisable() override { Run(onDisable); }
    void OnDestroy() override { Run(onDestroy); }

private:
    void Run(const std::function<void(Caller&)>& call) {
        if (call) call(*this);
    }
};

}  // namespace

TEST(Life, HooksComeInOrderAndStartNeverInsideTheCall) {
    World world;
    Diary& diary = world.diary;
    SceneObject& object = SceneObject::Create("A");
    object.Add<Witness>(diary);
    EXPECT_THAT(diary, ElementsAre("wake", "enable"));
    World::Frames(2);
    object.Destroy();
    EXPECT_TRUE(object.Alive());
    World::Frames(1);
    EXPECT_THAT(diary, ElementsAre("wake", "enable", "start", "frame", "late", "frame", "late", "frame", "late",
                                   "disable", "destroy"));
}

TEST(Life, InactiveObjectsWakeAtTheirFirstActivationParentsFirst) {
    World world;
    Diary& diary = world.diary;
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    SceneObject& child = SceneObject::Create("Child", &parent);
    child.Add<Witness>(diary, "child ");
    parent.Add<Witness>(diary, "parent ");
    World::Frames(1);
    EXPECT_TRUE(diary.empty());
    parent.SetActive(true);
    EXPECT_THAT(diary, ElementsAre("parent wake", "parent enable", "child wake", "child enable"));
    diary.clear();
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_THAT(diary, ElementsAre("parent disable", "child disable", "parent enable", "child enable"));
}

TEST(Life, AWakeThatSwitchesItsObjectOffLeavesEverythingBelowAsleep) {
    World world;
    Diary& diary = world.diary;
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    parent.Add<Caller>().onWake = [](Caller& self) { self.Object().SetActive(false); };
    parent.Add<Witness>(diary, "parent ");
    SceneObject::Create("Child", &parent).Add<Witness>(diary, "child ");
    parent.SetActive(true);
    World::Frames(1);
    EXPECT_TRUE(diary.empty());
    parent.SetActive(true);
    EXPECT_THAT(diary, ElementsAre("parent wake", "parent enable", "child wake", "child enable"));
}

TEST(Life, WhatWakesDuringTheFrameHooksStartsInTheNextFrame) {
    World world;
    Diary& diary = world.diary;
    SceneObject::Create("A").Add<Caller>().onFrame = [&](Caller& self) {
        SceneObject::Create("B").Add<Witness>(diary);
        self.SetEnabled(false);
    };
    World::Frames(1);
    EXPECT_THAT(diary, ElementsAre("wake", "enable"));
    World::Frames(1);
    EXPECT_THAT(diary, ElementsAre("wake", "enable", "start", "frame", "late"));
}

TEST(Life, WhatDestroyHooksAskForGoesInTheSamePass) {
    World world;
    SceneObject& second = SceneObject::Create("Second");
    Ref<SceneObject> rest(second);
    SceneObject& first = SceneObject::Create("First");
    first.Add<Caller>().onDestroy = [&](Caller&) { second.Destroy(); };
    first.Destroy();
    World::Frames(1);
    EXPECT_FALSE(rest);
    EXPECT_TRUE(Scene::Roots().empty());
}

TEST(Life, AComponentCanBeOffWhileItsObjectIsOn) {
    World world;
    Diary& diary = world.diary;
    SceneObject& object = SceneObject::Create("A");
    Witness& witness = object.Add<Witness>(diary);
    World::Frames(1);
    diary.clear();
    witness.SetEnabled(false);
    World::Frames(2);
    witness.SetEnabled(true);
    EXPECT_THAT(diary, ElementsAre("disable", "enable"));
    witness.Destroy();
    World::Frames(1);
    EXPECT_THAT(diary, ElementsAre("disable", "enable", "frame", "late", "disable", "destroy"));
    EXPECT_EQ(object.Get<Witness>(), nullptr);
}

TEST(Life, AnErrorEndsOnlyTheHookThatItLeaves) {
    World world;
    int exceptions = 0;
    int listening = Log::Listen(
        [](void* context, const LogMessage& message) {
            if (message.kind == LogKind::Exception) ++*static_cast<int*>(context);
        },
        &exceptions);
    Diary& diary = world.diary;
    SceneObject& object = SceneObject::Create("A");
    object.Add<Caller>().onFrame = [](Caller&) { Ref<SceneObject>()->SetActive(false); };
    object.Add<Witness>(diary);
    World::Frames(2);
    Log::StopListening(listening);
    EXPECT_EQ(exceptions, 2);
    EXPECT_THAT(diary, ElementsAre("wake", "enable", "start", "frame", "late", "frame", "late"));
}

TEST(Life, ClearingTheSceneSparesWhatSurvives) {
    World world;
    SceneObject::Create("Goes");
    SceneObject::Create("Stays").SetSurvives(true);
    Scene::Clear();
    World::Frames(1);
    ASSERT_EQ(Scene::Roots().size(), 1u);
    EXPECT_EQ(Scene::Roots()[0]->Name(), "Stays");
}

TEST(Life, NoticesReachWhatIsOn) {
    World world;
    struct Listener : Component {
        int paused = 0, resumed = 0;
        void OnPause(bool pause) override { ++(pause ? paused : resumed); }
    };
    SceneObject& object = SceneObject::Create("A");
    Listener& on = object.Add<Listener>();
    Listener& off = SceneObject::Create("Off", &object).Add<Listener>();
    off.Object().SetActive(false);
    Scene::NotifyPause(true);
    Scene::NotifyPause(false);
    EXPECT_EQ(on.paused, 1);
    EXPECT_EQ(on.resumed, 1);
    EXPECT_EQ(off.paused, 0);
}
