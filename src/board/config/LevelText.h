#pragma once

#include <memory>
#include <string>
#include <string_view>

class LevelConfigData;

// A level's configuration as levels are stored and sent: JSON, or the mark "#ZipCompressed#" and the same JSON packed
// into a shorter text.
class LevelText {
public:
    // Levels come from outside. None, with the reason in `error`, for a text that can't be read and for a level that no
    // board can be built from.
    static std::shared_ptr<LevelConfigData> Read(std::string_view text, std::string& error);
    static std::string Write(const LevelConfigData& level, bool isCompressed);
};
