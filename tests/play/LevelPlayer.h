#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "engine/scene/Resources.h"
#include "play/DrawnLevel.h"
#include "play/GamePlayer.h"

// A game whose level file has three levels of the map and some of the kitchen, which have one move. Each is won by one
// swap: that of (2, 1) and (2, 0) puts four hearts side by side.
struct LevelPlayer : GamePlayer {
    explicit LevelPlayer(int kitchenLevels = 2, int kitchenHearts = 3)
        : GamePlayer({.assets = ASSETS, .data = (Folder() / "save").string(), .blind = true}) {
        std::filesystem::create_directories(folder / "Levels");
        std::ofstream file(folder / "Levels/levels.xml");
        file << "<data>";
        for (int number = 1; number <= 3; ++number)
            file << "<level levelId=\"" << number << "\" num=\"" << number << "\">" << WriteLevel(3, 5) << "</level>";
        for (int number = 1; number <= kitchenLevels; ++number)
            file << "<level levelId=\"" << 3 + number << "\" num=\"" << number << "\" worldNum=\"2\">"
                 << WriteLevel(kitchenHearts, 1) << "</level>";
        file << "</data>";
        file.close();
        robot.Prepare([this] {
            Resources::ReleaseUnused();  // other levels from an earlier test
            Resources::AddRoot(folder.string());
        });
    }
    ~LevelPlayer() {
        robot.Quit();
        Resources::RemoveRoot(folder.string());
        Resources::ReleaseUnused();
        std::filesystem::remove_all(folder);
    }

    // Written down with a level of its own.
    void Begin(int hearts, int moves = 5) {
        std::string file = (folder / "level.json").string();
        std::ofstream(file) << WriteLevel(hearts, moves);
        Do("level " + file);
    }
    // With the level's only move, and without buying others.
    void Lose() {
        Do("swap 2 1 2 0");
        robot.Until([&] { return Dialog() == "PrefailDialog"; }, 9, "the offer");
        Do("wait 0.5");
        Do("key Escape");
        robot.Until([&] { return Level()["state"] == "Lose"; }, 9, "the loss");
    }

    const std::filesystem::path folder = Folder();

private:
    static std::filesystem::path Folder() {
        return std::filesystem::temp_directory_path() / ("larkhaven-screen-" + std::to_string(getpid()));
    }
    static std::string WriteLevel(int hearts, int moves) {
        auto level = DrawnLevel::Json::parse(
            DrawnLevel::Write({"1234512", "2345123", "3451234", "4512345", "5123451", "1203512", "0010123"}));
        level["GL"] = {{"MS", moves}, {"TS", {{{"E", 1}, {"C", 0}, {"CNT", hearts}}}}};
        return level.dump();
    }
};
