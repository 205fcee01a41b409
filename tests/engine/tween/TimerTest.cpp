/*
 * Asks for delayed calls, lets frames pass and checks which calls ran and in what order.
 */
#include "engine/tween/Timer.h"

#include <gtest/gtest.h>

#include "../scene/World.h"
#include "engine/scene/Clock.h"

namespace {

TEST(Timer, CallsInTheOrderOfDelaysAndNeverInsideTheCall) {
    World world;
    Diary diary;
    auto note = [&](std::string text) { return [&, text] { diary.push_back(text); }; };
    Timer::After(0.2f, note("0.2"));
    Timer::After(0.1f, note("0.1"));
    Timer::After(0, [&] {
        diary.push_back("0");
        Timer::After(0, note("0 again"));
    });
    Timer::After(0.1f, note("0.1 b"));
    EXPECT_TRUE(diary.empty());
    // Delays count real time: the calls below still come while scaled time stands still.
    Clock::SetScale(0);
    World::Frames(1);
    EXPECT_EQ(diary, Diary{"0"});
    World::Frames(1);
    EXPECT_EQ(diary, (Diary{"0", "0 again"}));
    World::Frames(1, 1);
    EXPECT_EQ(diary, (Diary{"0", "0 again", "0.1", "0.1 b", "0.2"}));
}

TEST(Timer, CancelsByIdAlsoFromACall) {
    World world;
    int ran = 0;
    int first = Timer::After(0.1f, [&] { ++ran; });
    int last = Timer::After(0.3f, [&] { ran += 100; });
    Timer::After(0.2f, [&] {
        ran += 10;
        Timer::Cancel(last);
        // The first call ran earlier in this 1 s frame, so cancelling it does nothing; the last,
        // due at 0.3 s, must not run, which leaves 1 + 10.
        Timer::Cancel(first);
    });
    EXPECT_NE(first, last);
    World::Frames(1, 1);
    Timer::Cancel(12345);
    World::Frames(60);
    EXPECT_EQ(ran, 11);
}

}  // namespace
