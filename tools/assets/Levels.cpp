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

#include "data/AppConfig.h"
#include "engine/base/EnumNames.h"
#include "foundation/types/ElementType.h"

namespace {

using Json = nlohmann::ordered_json;
using Tokens = std::vector<std::string>;

constexpr const char* kColours[] = {"heart", "leaf", "bauble", "blossom", "star", "gem", "crystal", "acorn"};
constexpr const char* kSizes[] = {"", "1x1", "1x2", "2x2", "2x3", "3x2"};  // by their number in level files
constexpr const char* kGravities[] = {"down", "up", "left", "right"};      // likewise
constexpr std::string_view kLooks = "^>v<";                                // likewise
constexpr int kLevelsOfEpisode = 20;
constexpr int kIdsOfWorld = 10000;
constexpr int kImpassable = 2;
constexpr int kFaucet = 3;
constexpr std::pair<const char*, int> kCells[] = {{"Passable", 1}, {"Impassable", kImpassable}, {"Faucet", kFaucet}};
constexpr int kGap = -1;  // a hole of the drawing, until it is known whether pieces come through it

// One map of the legend: its layer, and a piece for each symbol as level files hold it.
struct Layer {
    std::string name;
    std::map<char, Json> pieces;
};
using Legend = std::map<std::string, Layer>;

template <size_t N>
std::optional<int> Find(const char* const (&names)[N], const std::string& name) {
    for (size_t i = 0; i < N; ++i)
        if (name == names[i]) return static_cast<int>(i);
    return {};
}

int Number(const std::string& word) {
    int number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size()) throw std::runtime_error(word + " is no number");
    return number;
}

int Code(const std::string& element) {
    if (auto type = ParseEnum<ElementType>(element)) return static_cast<int>(*type);
    throw std::runtime_error("there is no piece " + element);
}

// Calls `read` with the words of every line that has some, and names the line of an error.
template <class Read>
void ForEachLine(const fs::path& file, Read read) {
    std::istringstream text(ReadFile(file));
    std::string line;
    for (int number = 1; std::getline(text, line); ++number) {
        std::istringstream words(line.substr(0, line.find('#')));
        Tokens tokens;
        for (std::string word; words >> word;) tokens.push_back(word);
        const std::string place = file.string() + ":" + std::to_string(number) + ": ";
        try {
            read(tokens);
        } catch (const std::out_of_range&) {
            throw std::runtime_error(place + "something is missing at the end of the line");
        } catch (const std::exception& error) {
            throw std::runtime_error(place + error.what());
        }
    }
}

Json DescribePiece(const Tokens& words) {
    Json piece = {{"E", Code(words.at(1))}};
    for (size_t i = 2; i < words.size(); ++i) {
        if (auto colour = Find(kColours, words[i])) {
            piece["C"] = *colour;
        } else if (auto size = Find(kSizes, words[i])) {
            piece["CET"] = *size;
        } else if (auto gravity = Find(kGravities, words[i])) {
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

Legend ReadLegend(const fs::path& file) {
    Legend legend;
    Layer* layer = nullptr;
    ForEachLine(file, [&](const Tokens& words) {
        if (words.empty()) return;
        if (words[0].size() > 1) {
            layer = &legend[words[0]];
            layer->name = words.at(1);
        } else if (!layer || !layer->pieces.emplace(words[0][0], DescribePiece(words)).second) {
            throw std::runtime_error("the symbol " + words[0] + " has no map, or stands twice in it");
        }
    });
    return legend;
}

class LevelReader {
public:
    explicit LevelReader(const Legend& legend) : legend_(legend) {}

    void Read(const Tokens& words) {
        if (words.empty()) {
            EndMap();
        } else if (map_) {
            ReadRow(words);
        } else if (auto map = legend_.find(words[0]); map != legend_.end() && words.size() == 1) {
            map_ = &map->second;
            row_ = 0;
        } else {
            ReadSetting(words);
        }
    }

    Json Finish() {
        EndMap();
        if (width_ == 0 || cells_.size() % width_ != 0) throw std::runtime_error("there is no board");
        OpenGaps();
        level_["GRD"] = {{"SX", width_}, {"SY", cells_.size() / width_}, {"CLS", cells_}};
        return level_;
    }

private:
    void ReadSetting(const Tokens& words) {
        const std::string& name = words[0];
        if (name == "colours") {
            std::array<bool, std::size(kColours)> enabled{};
            for (size_t i = 1; i < words.size(); ++i) enabled.at(static_cast<size_t>(Colour(words[i]))) = true;
            level_["CS"]["EC"] = enabled;
        } else if (name == "moves") {
            level_["GL"]["MS"] = Number(words.at(1));
        } else if (name == "goal") {
            level_["GL"]["TS"].push_back(Goal(words.at(1), words.at(2)));
        } else if (name == "falls") {
            level_["ST"]["TC"].push_back(Falling(words));
        } else if (name == "gifts") {
            gifts_ = Counts(words);
        } else if (name == "chances") {
            chances_ = Counts(words);
        } else if (name == "stars") {
            level_["S"] = {{"BS", Number(words.at(1))}, {"TSM", std::stod(words.at(2))}};
        } else if (name == "hard") {
            level_["IHL"] = true;
        } else if (name == "gravity" && Find(kGravities, words.at(1))) {
            level_["GD"] = *Find(kGravities, words[1]);
        } else {
            throw std::runtime_error("there is no setting and no map " + name);
        }
    }

    static Json Counts(const Tokens& words) {
        Json counts = Json::object();
        for (size_t i = 1; i < words.size(); i += 2) {
            Code(words[i]);
            counts[words[i]] = Number(words.at(i + 1));
        }
        return counts;
    }

    static int Colour(const std::string& name) {
        if (auto colour = Find(kColours, name)) return *colour;
        throw std::runtime_error("there is no colour " + name);
    }

    static Json Goal(const std::string& count, const std::string& what) {
        Json goal;
        if (auto colour = Find(kColours, what)) {
            goal = {{"E", static_cast<int>(ElementType::Simple)}, {"C", *colour}};
        } else {
            goal = {{"E", Code(what)}};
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
        Json falling = {{"T", Code(words.at(1))}, {"A", true}};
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
        const bool isBoard = map_->name == "Match";
        if (!isBoard && (row_ + 1) * width_ > cells_.size())
            throw std::runtime_error("a map has more rows than the board");
        for (size_t i = 0; i < width_; ++i) {
            const size_t cell = row_ * width_ + i;
            if ((words[i] == "=") != (covered_.erase(cell) > 0))
                throw std::runtime_error("the cells that a large piece covers, and only those, are drawn as =");
            if (isBoard) {
                cells_.push_back(BoardCell(words[i]));
            } else if (words[i] != "." && words[i] != "=") {
                cells_[cell]["LR"][map_->name] = Piece(words[i]);
            }
            if (auto layers = cells_[cell].find("LR"); layers != cells_[cell].end() && layers->contains(map_->name))
                Cover((*layers)[map_->name], cell);
        }
        ++row_;
    }

    // Notes the cells to the right of and below a large piece that it lies over, too.
    void Cover(const Json& piece, size_t cell) {
        const std::string size = kSizes[piece.value("CET", 0)];
        if (size.empty()) return;
        auto width = static_cast<size_t>(size.front() - '0'), height = static_cast<size_t>(size.back() - '0');
        if (piece.value("D", 0) % 2 == 1) std::swap(width, height);  // it looks to a side
        if (cell % width_ + width > width_) throw std::runtime_error("a large piece reaches over the edge");
        for (size_t y = 0; y < height; ++y)
            for (size_t x = 0; x < width; ++x)
                if (x + y > 0) covered_.insert(cell + y * width_ + x);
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
            if (piece["E"] != Code(name)) continue;
            Json cell = {{"T", type}};
            if (piece.contains("DC")) cell["DC"] = piece["DC"];
            return cell;
        }
        if (piece["E"] == Code("Clean")) return Json::object();
        return {{"LR", {{map_->name, piece}}}};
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
    const Layer* map_ = nullptr;  // being read
    size_t row_ = 0;
    size_t width_ = 0;
    Json level_;
    std::vector<Json> cells_;
    std::set<size_t> covered_;  // by large pieces of the map being read, and still to be drawn
    Json gifts_ = Json::object();
    Json chances_ = Json::object();
};

Json ReadLevel(const fs::path& file, const Legend& legend) {
    LevelReader reader(legend);
    ForEachLine(file, [&](const Tokens& words) { reader.Read(words); });
    try {
        return reader.Finish();
    } catch (const std::exception& error) {
        throw std::runtime_error(file.string() + ": " + error.what());
    }
}

fs::path FindLegend(const fs::path& folder) {
    fs::path legend = folder / "legend.txt";
    return fs::exists(legend) ? legend : folder.parent_path() / "legend.txt";
}

// The files of one folder, as levels 1, 2 and so on of a world. Answers how many.
int AddLevels(const fs::path& folder, int world, const Legend& legend, pugi::xml_node data) {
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
        level.text() = ReadLevel(file, legend).dump().c_str();
    }
    return number;
}

// Those that nobody has drawn yet are earlier ones: whole episodes, from the second on.
void RepeatLevels(pugi::xml_node data, int drawn) {
    const int repeated = (drawn / kLevelsOfEpisode - 1) * kLevelsOfEpisode;
    if (repeated <= 0) return;
    std::vector<pugi::xml_node> levels(data.begin(), data.end());
    for (int number = drawn + 1; number <= AppConfig::LevelCount; ++number) {
        const int source = kLevelsOfEpisode + (number - kLevelsOfEpisode - 1) % repeated;
        pugi::xml_node level = data.append_copy(levels[static_cast<size_t>(source)]);
        for (const char* name : {"levelId", "num"}) level.attribute(name) = number;
    }
}

}  // namespace

std::string ReadLevelText(const fs::path& file, fs::path legend) {
    if (legend.empty()) legend = FindLegend(fs::absolute(file).parent_path());
    return ReadLevel(file, ReadLegend(legend)).dump();
}

void MakeLevels(const fs::path& sources, Output& output) {
    const Legend legend = ReadLegend(sources / "legend.txt");
    pugi::xml_document document;
    pugi::xml_node data = document.append_child("data");
    RepeatLevels(data, AddLevels(sources, 0, legend, data));
    for (int world : {1, 2}) AddLevels(sources / ("world" + std::to_string(world)), world, legend, data);
    std::ostringstream text;
    document.save(text, " ");
    output.Write("Levels/levels.xml", text.str());
}
