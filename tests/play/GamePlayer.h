/*
 * Wraps a robot that runs the game, so that tests can send it commands as text and ask for its
 * state. Most helpers go through Do(), which fails the test when a command is refused. ErrorOf()
 * and IsSeen() ask the robot directly, since a refusal is a valid answer there. The static helpers
 * change or read the models of the running game without a command.
 */
#pragma once

#include <gtest/gtest.h>

#include <string>
#include <utility>

#include "app/App.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "robot/Robot.h"

// Plays the game in a test, where every command has to work.
struct GamePlayer {
    explicit GamePlayer(Robot::Options options = {.assets = ASSETS, .blind = true}) : robot(std::move(options)) {}

    Robot::Answer Do(const std::string& command) {
        Robot::Answer answer = robot.Do(command);
        EXPECT_TRUE(answer["ok"]) << command << ": " << answer;
        return answer;
    }
    std::string ErrorOf(const std::string& command) { return robot.Do(command).value("error", ""); }
    // Which the game keeps as text.
    void StoreRecord(const std::string& key, const Robot::Answer& record) {
        // The inner dump makes the record a text, the outer one quotes and escapes it: {"a":1}
        // becomes "{\"a\":1}".
        Do("set " + key + " " + Robot::Answer(record.dump()).dump());
    }

    std::string Text(const std::string& name) { return Do("tree " + name)["tree"][0].value("text", ""); }
    bool IsSeen(const std::string& name) { return robot.Do("tree " + name)["ok"]; }
    std::string Dialog() {
        Robot::Answer dialogs = Do("state")["dialogs"];
        return dialogs.empty() ? "" : dialogs.back().get<std::string>();
    }
    std::string Screen() {
        Robot::Answer screen = Do("state")["screen"];
        return screen.is_null() ? "" : screen.get<std::string>();
    }
    Robot::Answer Level() { return Do("state")["level"]; }
    void AwaitDialog(const std::string& name) {  // until it can be answered
        robot.Until([&] { return Dialog() == name; }, 20, name);
        Do("wait 0.5");
    }
    void AwaitScreen(const std::string& name) {
        robot.Until([&] { return Screen() == name; }, 15, name);
    }

    static int Diamonds() { return App::Models().user->coins->ViewValue(); }
    // Adds the difference, which may be negative: from 500 to 2000 it adds 1500.
    static void SetDiamonds(int count) { App::Models().user->coins->AddDiamonds(count - Diamonds()); }
    static void LoseLives(int left) {
        LivesData& lives = *App::Models().user->lives;
        while (lives.Lives() > left) {
            lives.UseLive();
            lives.ResetUsedLives();
        }
    }

    Robot robot;
};
