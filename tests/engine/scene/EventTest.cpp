#include "engine/scene/Event.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "World.h"

using testing::ElementsAre;

TEST(Event, HandlersComeAndGoWhileItIsRaised) {
    World world;
    Event<int> event;
    std::vector<std::string> calls;
    Subscription second;
    Subscription first = event.Add([&](int value) {
        calls.push_back("first " + std::to_string(value));
        second.End();
        event.Add(nullptr, [&](int) { calls.push_back("new"); });
    });
    second = event.Add([&](int) { calls.push_back("second"); });
    Subscription third = event.Add([&](int) { calls.push_back("third"); });
    event.Raise(7);
    EXPECT_THAT(calls, ElementsAre("first 7", "third"));
    first.End();
    calls.clear();
    event.Raise(8);
    EXPECT_THAT(calls, ElementsAre("third", "new"));
}

TEST(Event, SkipsOwnersThatAreDestroyedNotThoseThatAreOff) {
    World world;
    Event<> event;
    int calls = 0;
    SceneObject& owner = SceneObject::Create();
    event.Add(&owner, [&] { ++calls; });
    owner.SetActive(false);
    event.Raise();
    EXPECT_EQ(calls, 1);
    owner.Destroy();
    World::Frames(1);
    event.Raise();
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(event.Empty());
}

TEST(Event, AnErrorEndsOnlyItsHandler) {
    World world;
    Event<> event;
    int calls = 0;
    event.Add(nullptr, [] { Ref<SceneObject>()->SetActive(false); });
    event.Add(nullptr, [&] { ++calls; });
    event.Raise();
    EXPECT_EQ(calls, 1);
}

TEST(Event, LetsGoOfEndedHandlersAlsoWhenItIsNeverRaised) {
    Event<> event;
    auto held = std::make_shared<int>();
    for (int i = 0; i < 1000; ++i) event.Add([held] {}).End();
    EXPECT_LT(held.use_count(), 10);
}
