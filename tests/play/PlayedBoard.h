#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "play/DrawnLevel.h"
#include "robot/Robot.h"

// The real game with drawn levels, one after another.
class PlayedBoard {
public:
    explicit PlayedBoard(const std::string& assets = ASSETS) : robot_(Blind(assets)) {}
    ~PlayedBoard() { std::filesystem::remove(file_); }

    void Start(const DrawnLevel::Rows& rows) { Start(DrawnLevel::Write(rows)); }
    void Start(const std::string& level) {
        std::ofstream(file_) << level;
        Do("level " + file_);
    }
    Robot::Answer Do(const std::string& command) {
        Robot::Answer answer = robot_.Do(command);
        EXPECT_TRUE(answer["ok"]) << command << ": " << answer;
        return answer;
    }
    DrawnLevel::Rows Board() { return DrawnLevel::Read(Do("board")); }

private:
    static Robot::Options Blind(const std::string& assets) {
        Robot::Options options;
        options.assets = assets;
        options.blind = true;
        return options;
    }

    std::string file_ =
        (std::filesystem::temp_directory_path() / ("larkhaven-board-" + std::to_string(getpid()) + ".json")).string();
    Robot robot_;
};
