#include "engine/scene/Background.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/scene/FrameLoop.h"

namespace {

// References are counted for one thread only.
struct Homebody {
    Homebody() = default;
    Homebody(const Homebody& other) : home(other.home) { CheckHome(); }
    ~Homebody() { CheckHome(); }
    void CheckHome() const { EXPECT_EQ(std::this_thread::get_id(), home); }
    std::thread::id home = std::this_thread::get_id();
};

}  // namespace

TEST(Background, OnlyTheWorkLeavesTheGamesThread) {
    std::thread::id worker;
    int answer = 0;
    Background::Run(
        [&worker] {
            worker = std::this_thread::get_id();
            return 7;
        },
        [&answer, homebody = Homebody()](int result) { answer = result; });
    EXPECT_EQ(answer, 0);
    while (Background::IsBusy()) FrameLoop::Step(0.01f);
    EXPECT_EQ(answer, 7);
    EXPECT_NE(worker, std::this_thread::get_id());
}
