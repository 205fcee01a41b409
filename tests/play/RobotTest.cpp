// The robot's own commands, on the game as it starts.

#include "robot/Robot.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

using testing::HasSubstr;

namespace {

// Drives a Robot through Do(), which takes one command as text and answers in JSON, with "ok" on
// success and an "error" text otherwise. The tests cover clicks, values kept from one run to the
// next, and the messages for malformed commands. Each robot gets the blind options built here, and
// the test of kept values adds a data folder that two robots use one after the other.
Robot::Options Blind() {
    Robot::Options options;
    options.assets = ASSETS;
    options.blind = true;
    return options;
}

// The empty default lets an answer without an error fail the HasSubstr check with a readable
// message.
std::string ErrorOf(const Robot::Answer& answer) { return answer.value("error", ""); }

}  // namespace

TEST(Robot, ClicksWhatIsSeenAndNothingThatIsCovered) {
    Robot robot(Blind());
    robot.Do("level 1");
    EXPECT_TRUE(robot.Do("click Pause")["ok"]);
    robot.Do("wait 1");
    EXPECT_TRUE(robot.Do("click PauseDialog/Panel/Continue")["ok"]);
    robot.Do("wait 1");
    // The first click on Continue has closed the dialog, so the same path must now find nothing.
    EXPECT_THAT(ErrorOf(robot.Do("click PauseDialog/Panel/Continue")), HasSubstr("Nothing on screen"));
    EXPECT_THAT(ErrorOf(robot.Do("click Board")), HasSubstr("Nothing on screen"));
}

TEST(Robot, WhatIsSetBeforeTheStartHoldsFromTheFirstFrameAndIsKept) {
    // The process id keeps test runs at the same time out of each other's folder.
    auto folder = std::filesystem::temp_directory_path() / ("larkhaven-test-" + std::to_string(getpid()));
    Robot::Options options = Blind();
    options.data = folder.string();
    {
        Robot robot(options);
        robot.Do("set whole 12");
        robot.Do("set broken 12.0");
        robot.Do(R"(set text "12")");
        // The dumps are compared because 12 and 12.0 are equal as JSON numbers, and only the text
        // shows whether the kind of number was kept.
        EXPECT_EQ(robot.Do("get whole").dump(), R"({"ok":true,"value":12})");
        EXPECT_EQ(robot.Do("get broken").dump(), R"({"ok":true,"value":12.0})");
        // The gets have been answered by now, and a set is refused from then on; the second robot
        // must still read 12.
        EXPECT_FALSE(robot.Do("set whole 13")["ok"]);
    }
    Robot robot(options);
    EXPECT_EQ(robot.Do("get text")["value"], "12");
    EXPECT_EQ(robot.Do("get other")["value"], nullptr);
    robot.Do("quit");
    EXPECT_EQ(robot.Do("get whole")["value"], 12);
    std::filesystem::remove_all(folder);
}

TEST(Robot, SaysWhatIsWrongWithACommand) {
    Robot robot(Blind());
    EXPECT_THAT(ErrorOf(robot.Do("dance")), HasSubstr("no command"));
    EXPECT_THAT(ErrorOf(robot.Do("wait long")), HasSubstr("no number"));
    EXPECT_THAT(ErrorOf(robot.Do("state now")), HasSubstr("Too much"));
    EXPECT_THAT(ErrorOf(robot.Do("click")), HasSubstr("needs a name"));
}
