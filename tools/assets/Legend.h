#pragma once

#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "Files.h"

// The maps that a level is drawn with, and what each symbol stands for: levels/legend.txt.
struct Legend {
    using Json = nlohmann::ordered_json;

    struct Map {
        std::string name;             // "floor"
        std::string layer;            // "Back", as level files call it
        std::map<char, Json> pieces;  // as level files hold them
    };
    std::vector<Map> maps;  // in the order of the file

    const Map* Find(const std::string& name) const;

    static Legend Read(const fs::path& file);
};

// The words of a drawing, by their numbers in level files.
inline constexpr const char* kColourWords[] = {"heart", "leaf", "bauble", "blossom", "star", "gem", "crystal", "acorn"};
inline constexpr const char* kSizeWords[] = {"", "1x1", "1x2", "2x2", "2x3", "3x2"};
inline constexpr const char* kGravityWords[] = {"down", "up", "left", "right"};
inline constexpr std::string_view kLooks = "^>v<";

template <size_t N>
std::optional<int> FindWord(const char* const (&names)[N], const std::string& name) {
    for (size_t i = 0; i < N; ++i)
        if (name == names[i]) return static_cast<int>(i);
    return {};
}

int ElementCode(const std::string& element);  // throws when there is no such piece

std::vector<std::string> WordsOf(const std::string& line);  // without its comment
// Calls `read` with the words of every line; throws with the place of an error.
void ForEachLine(const std::string& text, const std::string& name,
                 const std::function<void(const std::vector<std::string>& words)>& read);
