#include "Legend.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "engine/base/EnumNames.h"
#include "foundation/types/ElementType.h"

namespace {

Legend::Json DescribePiece(const std::vector<std::string>& words) {
    Legend::Json piece = {{"E", ElementCode(words.at(1))}};
    for (size_t i = 2; i < words.size(); ++i) {
        if (auto colour = FindWord(kColourWords, words[i])) {
            piece["C"] = *colour;
        } else if (auto size = FindWord(kSizeWords, words[i])) {
            piece["CET"] = *size;
        } else if (auto gravity = FindWord(kGravityWords, words[i])) {
            piece["Gravity"] = *gravity;
        } else if (words[i] == "random") {
            piece["RC"] = true;
        } else if (words[i] == "bubble") {
            piece["FD"] = static_cast<int>(ElementType::Bubble);
        } else if (words[i] == "pipe") {
            piece["DC"] = {{"Fore", {{"Element", static_cast<int>(ElementType::Pipe)}}}};
        } else {
            throw std::runtime_error("a piece can't be " + words[i]);
        }
    }
    return piece;
}

}  // namespace

int ElementCode(const std::string& element) {
    if (auto type = ParseEnum<ElementType>(element)) return static_cast<int>(*type);
    throw std::runtime_error("there is no piece " + element);
}

std::vector<std::string> WordsOf(const std::string& line) {
    std::istringstream text(line.substr(0, line.find('#')));
    std::vector<std::string> words;
    for (std::string word; text >> word;) words.push_back(word);
    return words;
}

void ForEachLine(const std::string& text, const std::string& name,
                 const std::function<void(const std::vector<std::string>& words)>& read) {
    std::istringstream lines(text);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        const std::string place = name + ":" + std::to_string(number) + ": ";
        try {
            read(WordsOf(line));
        } catch (const std::out_of_range&) {
            throw std::runtime_error(place + "something is missing at the end of the line");
        } catch (const std::exception& error) {
            throw std::runtime_error(place + error.what());
        }
    }
}

const Legend::Map* Legend::Find(const std::string& name) const {
    auto found = std::ranges::find(maps, name, &Map::name);
    return found == maps.end() ? nullptr : &*found;
}

Legend Legend::Read(const fs::path& file) {
    Legend legend;
    size_t map = 0;  // the one being read; a map may be taken up again
    ForEachLine(ReadFile(file), file.string(), [&](const std::vector<std::string>& words) {
        if (words.empty()) return;
        if (words[0].size() > 1) {
            map = static_cast<size_t>(std::ranges::find(legend.maps, words[0], &Map::name) - legend.maps.begin());
            if (map == legend.maps.size())
                legend.maps.push_back({.name = words[0], .layer = words.at(1), .pieces = {}});
        } else if (map >= legend.maps.size() ||
                   !legend.maps[map].pieces.emplace(words[0][0], DescribePiece(words)).second) {
            throw std::runtime_error("the symbol " + words[0] + " has no map, or stands twice in it");
        }
    });
    return legend;
}
