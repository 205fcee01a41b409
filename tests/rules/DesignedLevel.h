#pragma once

#include <unistd.h>

#include <string>

#include "assets/Levels.h"
#include "board/config/LevelText.h"
#include "engine/base/Error.h"
#include "rules/BuiltLevel.h"

// A level as designers write them (tools/assets/Levels.h and levels/legend.txt), and then built as the game does it.
// New tests draw their boards so:
//
//     DesignedLevel level(R"(
//         moves 5
//         goal all Snow
//         board
//         h h l
//         l T =
//         h = =)");
struct DesignedLevel : BuiltLevel {
    explicit DesignedLevel(const std::string& text) : BuiltLevel({"0"}) {
        config = Read(text);
        Build();
    }

private:
    static std::shared_ptr<LevelConfigData> Read(const std::string& text) {
        fs::path file = fs::temp_directory_path() / ("larkhaven-level-" + std::to_string(getpid()) + ".txt");
        WriteFile(file, text);
        std::string error;
        auto level = LevelText::Read(ReadLevelText(file, LEVELS "/legend.txt"), error);
        fs::remove(file);
        if (!level) throw Error(error);
        return level;
    }
};
