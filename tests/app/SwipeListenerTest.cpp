/*
 * Checks how a listener turns the movements of one finger into a swipe, a click, a double click or
 * nothing. Swiped puts a listener and a touch area of 160 by 160 on a piece and writes each event
 * into a list, so that the tests compare whole sequences and notice an event too many. The
 * distances are taken from the listener itself, and the tests stay just on or just beyond them.
 */
#include "app/SwipeListener.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "engine/ui/Stage.h"
#include "engine/ui/TouchArea.h"

namespace {

struct Swiped : Stage {
    Swiped() {
        piece.Add<TouchArea>().size = {160, 160};
        auto& listener = piece.Add<SwipeListener>();
        listener.SwipeEvent.Add(nullptr, [this](Vec3 way) {
            heard.push_back("swipe");
            lastWay = way;
        });
        listener.ClickEvent.Add(nullptr, [this] { heard.push_back("click"); });
        listener.DoubleClickEvent.Add(nullptr, [this] { heard.push_back("double"); });
        // This event belongs to the class and not to one listener. The subscription has to be
        // ended in the destructor, or it would go on counting into a stage that is gone.
        field = SwipeListener::FieldActionEvent.Add([this] { ++touches; });
        Frames(2);
    }
    ~Swiped() { field.End(); }

    SceneObject& piece = SceneObject::Create("Piece");
    std::vector<std::string> heard;
    Vec3 lastWay;
    int touches = 0;
    Subscription field;
};

}  // namespace

TEST(SwipeListener, TellsASwipeOnceAndAtOnce) {
    Swiped stage;
    Stage::Finger({0, 0}, true);
    // Exactly the distance is not enough, one unit more is. The swipe is told while the finger is
    // still down, and going further or letting go adds neither a second swipe nor a click.
    Stage::Finger({0, SwipeListener::SwipeDistance()}, true);
    EXPECT_TRUE(stage.heard.empty()) << "not far enough yet";
    Stage::Finger({0, SwipeListener::SwipeDistance() + 1}, true);
    EXPECT_THAT(stage.heard, testing::ElementsAre("swipe"));
    EXPECT_GT(stage.lastWay.y, 0);
    Stage::Finger({0, 300}, true);
    Stage::Finger({0, 0}, false);
    EXPECT_THAT(stage.heard, testing::ElementsAre("swipe"));
    // Touches are counted once for the whole press, not for each movement.
    EXPECT_EQ(stage.touches, 1);
}

TEST(SwipeListener, ARestlessFingerIsNoClick) {
    Swiped stage;
    Stage::Finger({0, 0}, true);
    // One unit too far for a click and still too short for a swipe, so letting go tells nothing.
    Stage::Finger({SwipeListener::ClickDistance() + 1, 0}, true);
    Stage::Finger({SwipeListener::ClickDistance() + 1, 0}, false);
    EXPECT_TRUE(stage.heard.empty());
}

TEST(SwipeListener, ALostPressIsNothing) {
    Swiped stage;
    Stage::Finger({0, 0}, true);
    // The finger is still down afterwards, but neither its long way nor its release may count. The
    // next tap is a click again.
    Input::LosePresses();
    Stage::Finger({300, 0}, true);
    Stage::Finger({0, 0}, false);
    EXPECT_TRUE(stage.heard.empty());
    Stage::Tap({0, 0});
    EXPECT_THAT(stage.heard, testing::ElementsAre("click"));
}

TEST(SwipeListener, AClickSoonAfterAnotherIsADoubleOne) {
    Swiped stage;
    // Each pause follows its tap. After 1.0 s the next tap is still a double one, even if the tap
    // before was double itself; after 1.3 s it is a plain click. A double click is told instead of
    // a click, not along with it.
    for (double pause : {1.0, 1.0, 1.3, 0.0}) {
        Stage::Tap({0, 0});
        Stage::Frames(1, pause);
    }
    EXPECT_THAT(stage.heard, testing::ElementsAre("click", "double", "double", "click"));
}

// A piece comes back from its pool as another one.
TEST(SwipeListener, WhatWasOffHasForgottenTheFinger) {
    Swiped stage;
    auto renew = [&] {
        stage.piece.SetActive(false);
        stage.piece.SetActive(true);
    };
    Stage::Tap({0, 0});
    // Without this the second tap would follow at once and be a double click.
    renew();
    Stage::Tap({0, 0});
    EXPECT_THAT(stage.heard, testing::ElementsAre("click", "click"));
    Stage::Finger({0, 0}, true);
    renew();
    Stage::Finger({300, 0}, true);
    EXPECT_THAT(stage.heard, testing::ElementsAre("click", "click"));
}
