#pragma once

#include <optional>
#include <string>

// Texts of levels that the editor keeps on this machine, by a path of their own. Those of the game stand behind them.
// Nothing uses it yet.
class CloudCacheTool {
public:
    // What can't be written is there until the game ends.
    static void SaveData(const std::string& path, const std::string& levelText);
    static std::optional<std::string> GetData(const std::string& path);
};
