#include "Levels.h"

#include <array>
#include <charconv>
#include <cstring>
#include <map>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include <stdexcept>

#include "foundation/types/ElementType.h"

namespace {

using Json = nlohmann::ordered_json;
using Tokens = std::vector<std::string>;

constexpr int kImpassable = 2;
constexpr int kFaucet = 3;
constexpr std::pair<const char*, int> kCells[] = {{"Passable", 1}, {"Impassable", kImpassable}, {"Faucet", kFaucet}};
constexpr int kGap = -1;  // a hole of the drawing, until it is known whether pieces come through it

int Number(const std::string& word) {
    int number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size()) throw std::runtime_error(word + " is no number");
    return number;
}

class LevelReader {
public:
    explicit LevelReader(const Legend& legend) : legend_(legend) {}

    void Read(const Tokens& words) {
        if (words.empty()) {
            EndMap();
        } else if (map_) {
            ReadRow(words);
        } else if (const Legend::Map* map = words.size() == 1 ? legend_.Find(words[0]) : nullptr) {
            map_ = map;
            row_ = 0;
        } else {
            ReadSetting(words);
        }
    }

    Json Finish() {
        EndMap();
        if (width_ == 0 || cells_.size() % width_ != 0) throw std::runtime_error("there is no board");
        OpenGaps();
        for (const Own& own : own_) Give(own);
        level_["GRD"] = {{"SX", width_}, {"SY", cells_.size() / width_}, {"CLS", cells_}};
        return level_;
    }

private:
    void ReadSetting(const Tokens& words) {
        const std::string& name = words[0];
        if (name == "colours") {
            std::array<bool, std::size(kColourWords)> enabled{};
            for (size_t i = 1; i < words.size(); ++i) enabled.at(static_cast<size_t>(Colour(words[i]))) = true;
            level_["CS"]["EC"] = enabled;
        } else if (name == "moves") {
            level_["GL"]["MS"] = Number(words.at(1));
        } else if (name == "goal") {
            level_["GL"]["TS"].push_back(Goal(words.at(1), words.at(2)));
        } else if (name == "falls") {
            level_["ST"]["TC"].push_back(Falling(words));
        } else if ((name == "gifts" || name == "chances") && words.at(1) == "at") {
            own_.push_back(
                {Number(words.at(2)), Number(words.at(3)), name == "gifts" ? "Rewards" : "P", Counts(words, 4)});
        } else if (name == "gifts") {
            gifts_ = Counts(words, 1);
        } else if (name == "chances") {
            chances_ = Counts(words, 1);
        } else if (name == "stars") {
            level_["S"] = {{"BS", Number(words.at(1))}, {"TSM", std::stod(words.at(2))}};
        } else if (name == "hard") {
            level_["IHL"] = true;
        } else if (name == "difficulty") {
            level_["DF"] = Number(words.at(1));
        } else if (name == "variant") {
            level_["ABT"] = Number(words.at(1));
        } else if (name == "gravity" && FindWord(kGravityWords, words.at(1))) {
            level_["GD"] = *FindWord(kGravityWords, words[1]);
        } else {
            throw std::runtime_error("there is no setting and no map " + name);
        }
    }

    static Json Counts(const Tokens& words, size_t first) {
        Json counts = Json::object();
        for (size_t i = first; i < words.size(); i += 2) {
            ElementCode(words[i]);
            counts[words[i]] = Number(words.at(i + 1));
        }
        return counts;
    }

    static int Colour(const std::string& name) {
        if (auto colour = FindWord(kColourWords, name)) return *colour;
        throw std::runtime_error("there is no colour " + name);
    }

    static Json Goal(const std::string& count, const std::string& what) {
        Json goal;
        if (auto colour = FindWord(kColourWords, what)) {
            goal = {{"E", static_cast<int>(ElementType::Simple)}, {"C", *colour}};
        } else {
            goal = {{"E", ElementCode(what)}};
        }
        if (count == "all") {
            goal["IST"] = true;
        } else if (count == "every") {
            goal["ISP"] = true;
        } else {
            goal["CNT"] = Number(count);
        }
        return goal;
    }

    static Json Falling(const Tokens& words) {
        Json falling = {{"T", ElementCode(words.at(1))}, {"A", true}};
        for (size_t i = 2; i < words.size(); i += 2) {
            int number = Number(words.at(i + 1));
            if (words[i] == "total") {
                falling["TL"] = number;
            } else if (words[i] == "field") {
                falling["MXF"] = number;
            } else if (words[i] == "every") {
                bool isBubble = words[1] == "Bubble";
                falling[isBubble ? "MinSI" : "MNM"] = number;
                falling[isBubble ? "MaxSI" : "MXM"] = Number(words.at(++i + 1));
            } else {
                throw std::runtime_error("nothing falls " + words[i]);
            }
        }
        if (words[1] == "Bubble" && !falling.contains("MXF"))
            throw std::runtime_error("no bubble falls without a number for the field");
        return falling;
    }

    void ReadRow(const Tokens& words) {
        if (width_ == 0) width_ = words.size();
        if (words.size() != width_) throw std::runtime_error("a row has another length than the first");
        const bool isBoard = map_->layer == "Match";
        if (!isBoard && (row_ + 1) * width_ > cells_.size())
            throw std::runtime_error("a map has more rows than the board");
        for (size_t i = 0; i < width_; ++i) {
            const size_t cell = row_ * width_ + i;
            if ((words[i] == "=") != (covered_.erase(cell) > 0))
                throw std::runtime_error("the cells that a large piece covers, and only those, are drawn as =");
            if (isBoard) {
                cells_.push_back(BoardCell(words[i]));
            } else if (words[i] != "." && words[i] != "=") {
                cells_[cell]["LR"][map_->layer] = Piece(words[i]);
            }
            if (auto layers = cells_[cell].find("LR"); layers != cells_[cell].end() && layers->contains(map_->layer))
                Cover((*layers)[map_->layer], cell);
        }
        ++row_;
    }

    // Notes the cells to the right of and below a large piece that it lies over, too.
    void Cover(const Json& piece, size_t cell) {
        const std::string size = kSizeWords[piece.value("CET", 0)];
        if (size.empty()) return;
        auto width = static_cast<size_t>(size.front() - '0'), height = static_cast<size_t>(size.back() - '0');
        if (piece.value("D", 0) % 2 == 1) std::swap(width, height);  // it looks to a side
        if (cell % width_ + width > width_) throw std::runtime_error("a large piece reaches over the edge");
        for (size_t y = 0; y < height; ++y)
            for (size_t x = 0; x < width; ++x)
                if (x + y > 0) covered_.insert(cell + y * width_ + x);
    }

    // What one piece has in place of what all of its kind have.
    struct Own {
        int column;
        int row;
        const char* field;
        Json counts;
    };
    void Give(const Own& own) {
        const int width = static_cast<int>(width_), height = static_cast<int>(cells_.size()) / width;
        const bool isInside = own.column >= 0 && own.column < width && own.row >= 0 && own.row < height;
        Json* piece = isInside ? &cells_[static_cast<size_t>(own.row * width + own.column)]["LR"]["Match"] : nullptr;
        if (!piece || !piece->contains(own.field))
            throw std::runtime_error("nothing takes gifts or chances at " + std::to_string(own.column) + " " +
                                     std::to_string(own.row));
        (*piece)[own.field] = own.counts;
    }

    void EndMap() {
        if (!covered_.empty()) throw std::runtime_error("a large piece reaches over the lower edge of its map");
        map_ = nullptr;
    }

    Json BoardCell(const std::string& word) const {
        if (word == ".") return {{"T", kGap}};
        if (word == "=") return Json::object();
        Json piece = Piece(word);
        for (auto [name, type] : kCells) {
            if (piece["E"] != ElementCode(name)) continue;
            Json cell = {{"T", type}};
            if (piece.contains("DC")) cell["DC"] = piece["DC"];
            return cell;
        }
        if (piece["E"] == ElementCode("Clean")) return Json::object();
        return {{"LR", {{map_->layer, piece}}}};
    }

    Json Piece(std::string word) const {
        auto found = map_->pieces.find(word[0]);
        if (found == map_->pieces.end()) throw std::runtime_error("the legend has no " + word + " for this map");
        Json piece = found->second;
        if (size_t look = kLooks.find(word.back()); word.size() > 1 && look != std::string_view::npos) {
            piece["D"] = look;
            word.pop_back();
        }
        if (auto colour = word.size() > 1 ? map_->pieces.find(word[1]) : map_->pieces.end();
            colour != map_->pieces.end() && colour->second.contains("C")) {
            piece["C"] = colour->second["C"];
            piece.erase("RC");
            word.erase(1, 1);
        }
        if (word.size() > 1) piece["HP"] = Number(word.substr(1));
        if (piece["E"] == static_cast<int>(ElementType::SurpriseBox)) piece["Rewards"] = gifts_;
        if (piece["E"] == static_cast<int>(ElementType::Random)) piece["P"] = chances_;
        return piece;
    }

    // So that a board of any outline is filled: the last gap before the first cell of a column lets pieces in.
    void OpenGaps() {
        const int width = static_cast<int>(width_), height = static_cast<int>(cells_.size()) / width;
        const bool isUpright = level_.value("GD", 0) < 2;
        const bool isBackwards = level_.value("GD", 0) == 1 || level_.value("GD", 0) == 2;
        const int length = isUpright ? height : width;
        for (int line = 0; line < (isUpright ? width : height); ++line) {
            Json* entry = nullptr;
            bool isInside = false;
            for (int step = 0; step < length; ++step) {
                const int place = isBackwards ? length - 1 - step : step;
                Json& cell = cells_.at(static_cast<size_t>(isUpright ? place * width + line : line * width + place));
                const bool isGap = cell.value("T", 0) == kGap;
                if (isGap) cell["T"] = kImpassable;
                if (!isGap && !isInside && entry) (*entry)["T"] = kFaucet;
                if (!isGap) isInside = true;
                entry = &cell;
            }
        }
    }

    const Legend& legend_;
    const Legend::Map* map_ = nullptr;  // being read
    size_t row_ = 0;
    size_t width_ = 0;
    Json level_ = Json::object();
    std::vector<Json> cells_;
    std::set<size_t> covered_;  // by large pieces of the map being read, and still to be drawn
    Json gifts_ = Json::object();
    Json chances_ = Json::object();
    std::vector<Own> own_;
};

Json ReadLevel(const std::string& drawing, const std::string& name, const Legend& legend) {
    LevelReader reader(legend);
    ForEachLine(drawing, name, [&](const Tokens& words) { reader.Read(words); });
    try {
        return reader.Finish();
    } catch (const std::exception& error) {
        throw std::runtime_error(name + ": " + error.what());
    }
}

fs::path FindLegend(const fs::path& folder) {
    fs::path legend = folder / "legend.txt";
    return fs::exists(legend) ? legend : folder.parent_path() / "legend.txt";
}

// The files of one folder, as levels 1, 2 and so on of a world.
void AddLevels(const fs::path& folder, int world, const Legend& legend, pugi::xml_node data) {
    int number = 0;
    for (const fs::path& file : FilesBelow(folder, {".txt"})) {
        if (file.parent_path() != folder || file.filename() == "legend.txt") continue;
        if (std::atoi(file.filename().c_str()) != ++number)
            throw std::runtime_error(file.string() + ": this should be level " + std::to_string(number));
        pugi::xml_node level = data.append_child("level");
        level.append_attribute("levelId") = world * kIdsOfWorld + number;
        level.append_attribute("num") = number;
        if (world > 0) level.append_attribute("worldNum") = world;
        level.append_attribute("version") = 1;
        level.text() = ReadLevel(ReadFile(file), file.string(), legend).dump().c_str();
    }
}

}  // namespace

std::string ReadLevelText(const fs::path& file, fs::path legend) {
    if (legend.empty()) legend = FindLegend(fs::absolute(file).parent_path());
    return ReadLevelText(ReadFile(file), file.string(), Legend::Read(legend));
}

std::string ReadLevelText(const std::string& drawing, const std::string& name, const Legend& legend) {
    return ReadLevel(drawing, name, legend).dump();
}

void MakeLevels(const fs::path& sources, Output& output) {
    const Legend legend = Legend::Read(sources / "legend.txt");
    pugi::xml_document document;
    pugi::xml_node data = document.append_child("data");
    AddLevels(sources, 0, legend, data);
    for (int world : {1, 2}) AddLevels(sources / ("world" + std::to_string(world)), world, legend, data);
    std::ostringstream text;
    document.save(text, " ");
    output.Write("Levels/levels.xml", text.str());
}
