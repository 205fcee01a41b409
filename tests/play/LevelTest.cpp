// Whole levels, from their configuration to the win or the loss.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <limits>

#include "play/GamePlayer.h"

namespace {

// Writes a seven by seven level into a temporary file, lets the robot play it to its end, and
// compares the result with the state that the level is left in. The number of hearts wanted
// decides the outcome: few can be had within the six moves, 999 cannot. Tests that need another
// level overwrite the same file before they load it, and the destructor removes it.
struct PlayedLevel : GamePlayer {
    explicit PlayedLevel(int heartsWanted) {
        Json level;
        Json piece = {{"E", 1}, {"RC", true}};
        // The list holds one entry for each cell, 7 * 7 = 49, and has to change along with the two
        // sizes.
        level["GRD"] = {{"SX", 7}, {"SY", 7}, {"CLS", std::vector<Json>(49, {{"LR", {{"Match", piece}}}})}};
        level["GL"] = {{"MS", 6}, {"TS", {{{"E", 1}, {"C", 0}, {"CNT", heartsWanted}}}}};
        std::ofstream(file) << level;
    }
    ~PlayedLevel() { std::filesystem::remove(file); }

    // Being a member with an initializer, it is set before the constructor's body writes to it.
    // The process id keeps test runs side by side apart, but two of these in one process would
    // share the file.
    std::string file =
        (std::filesystem::temp_directory_path() / ("larkhaven-level-" + std::to_string(getpid()) + ".json")).string();
};

}  // namespace

TEST(Level, IsWonWhenItsGoalsAreMet) {
    PlayedLevel level(3);
    EXPECT_TRUE(level.Level().is_null());
    level.Do("level " + level.file);
    Json begun = level.Level();
    EXPECT_EQ(begun["state"], "Play");
    EXPECT_EQ(begun["moves"], 6);
    EXPECT_EQ(begun["goals"], Json::parse(R"([{"element": "Simple", "color": 0, "left": 3}])"));
    Json end = level.Do("play");
    EXPECT_EQ(end["result"], "won");
    // The answer to play counts the moves made, whereas Level() tells those that remain.
    EXPECT_LT(end["moves"], 6);
    Json ended = level.Level();
    EXPECT_EQ(ended["state"], "Win");
    EXPECT_EQ(ended["moves"], 0) << "the rest became bombs";
    EXPECT_EQ(ended["score"], end["score"]);
}

TEST(Level, IsLostWhenTheMovesRunOut) {
    PlayedLevel level(999);
    level.Do("level " + level.file);
    Json end = level.Do("play");
    EXPECT_EQ(end["result"], "lost");
    EXPECT_EQ(end["moves"], 6);
    level.Do("level " + level.file);
    EXPECT_EQ(level.Level()["spent"], 0) << "and can be played again";
}

TEST(Level, OneThatCannotBeReadIsNoLevel) {
    PlayedLevel level(1);
    // Nine cells are announced and none is given. The other two commands name a level and a file
    // that do not exist.
    std::ofstream(level.file) << R"({"GRD": {"SX": 3, "SY": 3, "CLS": []}})";
    for (std::string command : {"level " + level.file, std::string("level 999"), std::string("level nowhere.json")})
        EXPECT_FALSE(level.robot.Do(command)["ok"]) << command;
}

// Whoever wrote them.
TEST(Level, IsPlayedWithAnyNumbers) {
    PlayedLevel level(999);
    Json drawn;
    // Starts from the level that the constructor wrote, so that all but the numbers put in below
    // stays ordinary.
    std::ifstream(level.file) >> drawn;
    for (int number : {std::numeric_limits<int>::max(), std::numeric_limits<int>::min()}) {
        SCOPED_TRACE(number);
        constexpr int kKinds[] = {10, 12, 14, 15, 17, 18, 36, 37, 40, 41};
        // Every fourth cell gets one of the ten kinds, up to cell 9 * 4 = 36 of 49; the other 39
        // keep their plain pieces.
        for (size_t i = 0; i < std::size(kKinds); ++i)
            drawn["GRD"]["CLS"][i * 4]["LR"]["Match"] = {
                {"E", kKinds[i]}, {"HP", number}, {"D", number}, {"CET", number}, {"Rewards", {{"FlyBomb", number}}}};
        // The third goal keeps a count of 99, so something is still wanted when the other two
        // counts are negative, and the level can end as lost in both rounds.
        drawn["GL"]["TS"] = {
            {{"E", number}, {"CNT", number}}, {{"E", 1}, {"C", 2}, {"CNT", number}}, {{"E", 1}, {"C", 3}, {"CNT", 99}}};
        // Emptied in each round, or the second would add its four entries to those of the first.
        drawn["ST"]["TC"] = Json::array();
        for (int kind : {15, 20, 25, 41})
            drawn["ST"]["TC"].push_back({{"T", kind},
                                         {"A", true},
                                         {"TL", number},
                                         {"MXF", number},
                                         {"MNM", number},
                                         {"MXM", number},
                                         {"MinSI", number},
                                         {"MaxSI", number}});
        drawn["S"] = {{"BS", number}, {"TSM", number}};
        drawn["GD"] = number;
        std::ofstream(level.file) << drawn;
        level.Do("level " + level.file);
        EXPECT_EQ(level.Do("play")["result"], "lost");
    }
}
