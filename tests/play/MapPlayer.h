#pragma once

#include <gtest/gtest.h>

#include <initializer_list>
#include <string>

#include "robot/Robot.h"

// A player who has come to the map, on a device that was prepared by these commands.
struct MapPlayer {
    explicit MapPlayer(int doneLevels = 1, std::initializer_list<const char*> before = {}, int width = 1920,
                       int height = 1080)
        : robot({.assets = ASSETS, .width = width, .height = height, .blind = true}) {
        for (const char* command : before) Do(command);
        Do("set Data.MaxDoneLevel " + std::to_string(doneLevels));
        Do("wait 1");
        Do("click Play");
        Do("wait 4");
    }
    Robot::Answer Do(const std::string& command) {
        Robot::Answer answer = robot.Do(command);
        EXPECT_TRUE(answer["ok"]) << command << ": " << answer;
        return answer;
    }
    std::string Text(const std::string& name) { return Do("tree " + name)["tree"][0].value("text", ""); }
    std::string ErrorOf(const std::string& command) { return robot.Do(command).value("error", ""); }
    std::string Dialog() {
        Robot::Answer dialogs = Do("state")["dialogs"];
        return dialogs.empty() ? "" : dialogs.back().get<std::string>();
    }
    bool IsSeen(const std::string& name) { return robot.Do("tree " + name)["ok"]; }

    Robot robot;
};
