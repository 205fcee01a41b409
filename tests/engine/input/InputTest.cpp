/*
 * Pushes pointer, key and text events and checks in which frame each becomes visible. Events wait
 * in order until FrameLoop::Step(), and a frame stops taking them where a press or release would
 * otherwise be lost. A Player at the start of each test resets the frame loop before and after it.
 */
#include "engine/input/Input.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/FrameLoop.h"

using testing::ElementsAre;

namespace {

struct Player {
    Player() { FrameLoop::ResetAll(); }
    ~Player() { FrameLoop::ResetAll(); }
    static void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) FrameLoop::Step(1.0 / 60);
    }
};

// "down", "up" and "held" of the first pointer, with its place.
std::string Now() {
    const PointerState& pointer = Input::Pointer();
    // A press or release is asked for before held, since held alone would not tell the first frame
    // of a press from the later ones.
    std::string text = pointer.wentDown ? "down" : pointer.wentUp ? "up" : pointer.held ? "held" : "free";
    return text + " " + std::to_string(static_cast<int>(pointer.position.x));
}

std::vector<std::string> NextFrames(int count) {
    std::vector<std::string> seen;
    for (int i = 0; i < count; ++i) {
        Player::Frames();
        seen.push_back(Now());
    }
    return seen;
}

}  // namespace

TEST(Input, NothingOfAQuickTapOrFlickIsLost) {
    Player player;
    Input::PushPointer(0, {5, 0}, false);
    Input::PushPointer(0, {10, 0}, true);
    Input::PushPointer(0, {20, 0}, true);
    Input::PushPointer(0, {30, 0}, true);
    Input::PushPointer(0, {40, 0}, false);
    Input::PushPointer(0, {40, 0}, true);
    // Pushing alone changes nothing; the state moves only with a frame.
    EXPECT_EQ(Now(), "free 0");
    // The hover at 5 joins the press at 10 in one frame. The moves to 20 and 30 join the release
    // at 40, and the second press waits for the third frame.
    EXPECT_THAT(NextFrames(4), ElementsAre("down 10", "up 40", "down 40", "held 40"));
}

TEST(Input, ALostPressPressesAgainOnlyAfterARelease) {
    Player player;
    Input::PushPointer(0, {10, 0}, true);
    Input::LosePresses();
    Input::PushPointer(0, {20, 0}, true);
    // The lost press ends with a release at its old place. The push at 20 still says held but only
    // moves the pointer, as there was no release in between.
    EXPECT_THAT(NextFrames(3), ElementsAre("down 10", "up 10", "free 20"));
    Input::PushPointer(0, {30, 0}, false);
    Input::PushPointer(0, {30, 0}, true);
    // The pointer already counts as free, so the release takes no frame of its own and the press
    // comes at once.
    EXPECT_THAT(NextFrames(2), ElementsAre("down 30", "held 30"));
    Input::PushPointer(0, {30, 0}, false);
    Input::LosePresses();
    Input::PushPointer(0, {40, 0}, true);
    // LosePresses() takes its turn among the events: the release was pushed before it, so the
    // press at 40 is a new one and counts.
    EXPECT_THAT(NextFrames(2), ElementsAre("up 30", "down 40")) << "nothing was pressed";
}

TEST(Input, APressThatIsLostTwiceStaysLostUntilItsRelease) {
    Player player;
    auto push = [](bool held) {
        for (int id : {0, 1}) Input::PushPointer(id, {10, 0}, held);
        Player::Frames();
        std::vector<bool> down;
        for (const PointerState& pointer : Input::Pointers()) down.push_back(pointer.wentDown);
        return down;
    };
    EXPECT_THAT(push(true), ElementsAre(true, true));
    // The second loss finds the pointers already released and must not forget that the fingers are
    // still down.
    for (int i = 0; i < 2; ++i) {
        Input::LosePresses();
        Player::Frames();
    }
    EXPECT_THAT(push(true), ElementsAre(false, false));
    push(false);
    EXPECT_THAT(push(true), ElementsAre(true, true));
}

TEST(Input, KeysAndTextKeepTheirOrder) {
    Player player;
    Input::PushText("ab");
    Input::PushKey(Key::Backspace, true);
    Input::PushText("c");
    Input::PushKey(Key::Backspace, false);
    Player::Frames();
    // Text before the key press shares its frame, and text after it waits for the next one. A
    // reader can thus apply "ab", the backspace and "c" in the right order.
    EXPECT_EQ(Input::Typed(), "ab");
    EXPECT_TRUE(Input::WentDown(Key::Backspace));
    Player::Frames();
    EXPECT_EQ(Input::Typed(), "c");
    EXPECT_TRUE(Input::WentUp(Key::Backspace));
    Player::Frames();
    EXPECT_FALSE(Input::Held(Key::Backspace) || Input::WentUp(Key::Backspace));
    EXPECT_EQ(Input::Typed(), "");
}

TEST(Input, WithoutMultiTouchOnlyTheFirstFingerCounts) {
    Player player;
    Input::PushPointer(0, {1, 0}, true);
    Input::PushPointer(1, {2, 0}, true);
    Player::Frames();
    ASSERT_EQ(Input::Pointers().size(), 2u);
    Input::SetMultiTouch(false);
    Input::PushPointer(1, {3, 0}, true);
    Player::Frames();
    ASSERT_EQ(Input::Pointers().size(), 2u);
    // The second finger is released properly: it stays in the list for one frame with wentUp and
    // then leaves it.
    EXPECT_TRUE(Input::Pointers()[1].wentUp);
    Player::Frames();
    EXPECT_EQ(Input::Pointers().size(), 1u);
    EXPECT_TRUE(Input::Pointer().held);
    // The late release of a finger that no longer counts must not bring it back into the list.
    Input::PushPointer(1, {3, 0}, false);
    Player::Frames();
    EXPECT_EQ(Input::Pointers().size(), 1u);
}
