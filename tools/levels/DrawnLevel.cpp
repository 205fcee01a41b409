// A drawing is a list of lines: settings, of which some kinds have several, and maps, each with a name and its rows.
// What is to stand there is compared with what the old lines say, and only others are written anew.

#include "levels/DrawnLevel.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <set>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "assets/Levels.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelText.h"
#include "engine/base/Json.h"

namespace {

using Words = std::vector<std::string>;
using Counts = OrderedMap<ElementType, int>;
using Piece = LayerConfigData;

std::string NameOf(ElementType type) { return std::string(EnumName(type)); }

std::string Join(const Words& words) { return fmt::format("{}", fmt::join(words, " ")); }

std::string PlaceName(int column, int row) { return fmt::format("column {}, row {}", column, row); }

// Those that fall in, in the order of the level. Simple pieces always do.
std::vector<TypeConfigData> Falling(const LevelConfigData& level) {
    std::vector<TypeConfigData> falling;
    for (const TypeConfigData& config : level.spawnTypes.typeConfigs.value_or(std::vector<TypeConfigData>()))
        if (config.isActive && config.type != ElementType::Simple) falling.push_back(config);
    return falling;
}

// A count of 0 and a missing one mean the same, and without this they would be compared as
// different.
Counts WithoutNone(const Counts& counts) {
    Counts some;
    for (const auto& [type, count] : counts)
        if (count != 0) some[type] = count;
    return some;
}

// Without what has no meaning for it.
Piece Essence(Piece piece) {
    // The number stored for a random colour says nothing, so all such pieces get the same one and
    // compare as equal.
    if (piece.isRandomColor) piece.color = 0;
    piece.rewards = WithoutNone(piece.rewards);
    piece.probabilities = WithoutNone(piece.probabilities);
    if (piece.frontDecor == ElementType::Null) piece.frontDecor = ElementType::Empty;
    return piece;
}

// Cells with equal texts count as the same. The sorted map makes the text independent of the order
// of the cell's layers, and layers without a piece are left out.
std::string Describe(const CellConfigData& cell) {
    std::map<std::string, std::string> layers;
    for (const auto& [layer, piece] : cell.layers)
        if (piece) layers[std::string(EnumName(layer))] = WriteJson(Essence(*piece));
    std::string text = fmt::format("{}", static_cast<int>(cell.type));
    for (const auto& [layer, piece] : layers) text += layer + piece;
    return text + WriteJson(cell.decor);
}

// Levels out what has no effect on this kind of task, so that two tasks differ in text only where
// they differ in meaning.
std::string Describe(const RemoveTaskConfigData& task) {
    RemoveTaskConfigData plain = task;
    if (task.element != ElementType::Simple) plain.color = 0;
    if (task.isStatic || task.isSpawnable) plain.count = 1;  // the board tells
    if (task.additionalElement == ElementType::Null) plain.additionalElement = ElementType::Empty;
    return WriteJson(plain);
}

// How many others come between two of them.
std::pair<int, int> PauseOf(const TypeConfigData& config) {
    // Bubbles count theirs in other fields than the remaining types do.
    if (config.type == ElementType::Bubble) return {config.minSkipItems, config.maxSkipItems};
    return {config.minMoves, config.maxMoves};
}

std::string Describe(const TypeConfigData& config) {
    auto [least, most] = PauseOf(config);
    return fmt::format("{} {} {} {} {};", NameOf(config.type), config.total, config.maxOnField, least, most);
}

// The settings of a level by their first word, each in the order of its lines.
class Settings {
public:
    // What is off or 0 gets no line, and SetSettings then removes one that the old drawing had for
    // it.
    explicit Settings(const LevelConfigData& level) {
        if (level.isHardLevel) Add("hard", "");
        AddColours(level.colors);
        Add("moves", fmt::format("{}", level.goals.moves));
        for (const auto& task : level.goals.tasks) AddGoal(*task);
        for (const TypeConfigData& config : Falling(level)) AddFalling(config);
        AddCounts("gifts", level.grid, ElementType::SurpriseBox, &Piece::rewards);
        AddCounts("chances", level.grid, ElementType::Random, &Piece::probabilities);
        const ScoreConfigData score = level.score.value_or(ScoreConfigData());
        Add("stars", fmt::format("{} {}", score.baseScore, score.threeStarsMultiplier));
        // Way 0 needs no line. One that has no word gets none either and is left to the comparison
        // at the end of DrawLevel.
        if (auto way = static_cast<size_t>(level.gravityDirection); way > 0 && way < std::size(kGravityWords))
            Add("gravity", kGravityWords[way]);
        if (level.difficulty != 0) Add("difficulty", fmt::format("{}", level.difficulty));
        if (level.abTest != 0) Add("variant", fmt::format("{}", level.abTest));
    }

    const OrderedMap<std::string, Words>& All() const { return all_; }
    // A setting without lines and one that was never added look the same to the caller.
    Words Of(const std::string& name) const {
        const Words* lines = all_.Find(name);
        return lines ? *lines : Words();
    }

private:
    // The name is always the line's first word, by which Drawing finds it again. Repeated calls
    // with one name make several lines, as for goals.
    void Add(const std::string& name, const std::string& values) {
        all_[name].push_back(values.empty() ? name : name + " " + values);
    }

    void AddColours(const ColorsConfigData& colors) {
        Words names;
        // Flags and words go by the same index: with flags on, off, on, the line names the first
        // and the third colour.
        for (size_t i = 0; i < colors.enabledColors.size(); ++i)
            if (colors.enabledColors[i]) names.emplace_back(kColourWords[i]);
        Add("colours", Join(names));
    }

    void AddGoal(const RemoveTaskConfigData& task) {
        // Static goes before spawnable, and the number is written only if the task is neither,
        // just as Describe ignores it for those.
        std::string count = task.isStatic ? "all" : task.isSpawnable ? "every" : std::to_string(task.count);
        bool isColour = task.element == ElementType::Simple;
        Add("goal", count + " " + (isColour ? kColourWords[task.color] : NameOf(task.element)));
    }

    // Numbers that are 0 are left out with their word. With total 10, nothing for the field and a
    // pause of 2 to 4 the line ends in "total 10 every 2 4".
    void AddFalling(const TypeConfigData& config) {
        std::string values = NameOf(config.type);
        if (config.total != 0) values += fmt::format(" total {}", config.total);
        if (config.maxOnField != 0) values += fmt::format(" field {}", config.maxOnField);
        if (auto [least, most] = PauseOf(config); least != 0 || most != 0)
            values += fmt::format(" every {} {}", least, most);
        Add("falls", values);
    }

    // What most have is said for all, and then what others have.
    void AddCounts(const char* name, const GridConfigData& grid, ElementType type, Counts Piece::* counts) {
        // Groups the places by what they say. If three boxes say "A 1" and the one in column 4,
        // row 0 says "A 2", the lines are "gifts A 1" and "gifts at 4 0 A 2". The pointer to
        // member lets gifts and chances share this.
        OrderedMap<std::string, Words> places;
        for (int row = 0; row < grid.sizeY; ++row)
            for (int x = 0; x < grid.sizeX; ++x)
                if (auto piece = grid.Cell(x, row)->GetLayerData(Layer::Match); piece && piece->element == type)
                    places[ToWords((*piece).*counts)].push_back(fmt::format("at {} {}", x, row));
        auto common = std::ranges::max_element(places, {}, [](const auto& entry) { return entry.second.size(); });
        if (common == places.end()) return;
        // If most hold nothing there is no general line. If a few hold nothing, theirs is the bare
        // place, which sets them apart from the general one.
        if (!common->first.empty()) Add(name, common->first);
        for (const auto& [words, where] : places)
            if (words != common->first)
                for (const std::string& place : where) Add(name, words.empty() ? place : place + " " + words);
    }
    static std::string ToWords(const Counts& counts) {
        Words words;
        for (const auto& [type, count] : WithoutNone(counts))
            words.push_back(fmt::format("{} {}", NameOf(type), count));
        return Join(words);
    }

    OrderedMap<std::string, Words> all_;
};

// The words of a level's maps.
class Symbols {
public:
    // Keeps references to the level's grid and to the legend's map, so both must outlive it.
    // Covered places are gathered for the whole grid at once, because a large piece also affects
    // rows that are written later.
    Symbols(const LevelConfigData& level, const Legend::Map& map) : grid_(level.grid), map_(map) {
        layer_ = *ParseEnum<Layer>(map.layer);
        for (const auto& [symbol, json] : map.pieces) FromJson(json, kinds_[symbol]);
        for (int row = 0; row < grid_.sizeY; ++row)
            for (int x = 0; x < grid_.sizeX; ++x) Cover({x, row});
    }

    bool IsBoard() const { return layer_ == Layer::Match; }
    // From a row on nothing is drawn, which then may be left out.
    bool IsEmpty(int fromRow = 0) const {
        // The board is never empty, as it also tells the kinds of cells. On other maps a covered
        // place counts as drawn, since it needs its sign.
        if (IsBoard() || std::ranges::any_of(covered_, [&](const auto& cell) { return cell.second >= fromRow; }))
            return false;
        // Cells lie row after row, so with 9 columns row 2 starts at cell 18.
        auto first = grid_.cells.begin() + fromRow * grid_.sizeX;
        return std::none_of(first, grid_.cells.end(),
                            [this](const auto& cell) { return cell->GetLayerData(layer_) != nullptr; });
    }
    int Rows() const { return grid_.sizeY; }

    // One that stood there before is kept where it still says the same.
    Words Row(int row, const LevelConfigData* before, const Words& wordsBefore) const {
        Words words;
        for (int x = 0; x < grid_.sizeX; ++x) {
            auto place = static_cast<size_t>(x);
            // The order matters: the earlier level is looked at only where an old word exists and
            // the place lies within its grid. A "=" is never kept, because it depends on a
            // neighbouring piece and not on the place itself.
            bool isKept = place < wordsBefore.size() && wordsBefore[place] != "=" && !IsCovered({x, row}) &&
                          before->grid.Exist({x, row}) && IsSame(*before->grid.Cell(x, row), *grid_.Cell(x, row));
            words.push_back(isKept ? wordsBefore[place] : Word({x, row}));
        }
        return words;
    }

    // Of a kind of cell, without a piece.
    std::string CellWord(ElementType type, bool hasPipe) const {
        // A symbol stands for a pipe if its piece has "DC", so the same kind with and without one
        // are told apart. The first that fits is taken.
        for (const auto& [symbol, piece] : map_.pieces)
            if (piece["E"] == static_cast<int>(type) && piece.contains("DC") == hasPipe) return std::string(1, symbol);
        throw std::runtime_error(fmt::format("The legend has no symbol for {}.", NameOf(type)));
    }

private:
    // The piece's own place isn't covered, only the rest: one of 2 by 2 in column 3, row 1 covers
    // columns 3 and 4 of row 2 and column 4 of row 1.
    void Cover(Point place) {
        auto piece = grid_.Cell(place)->GetLayerData(layer_);
        if (!piece) return;
        const Point size = piece->GetSize();
        for (int y = 0; y < size.y; ++y)
            for (int x = 0; x < size.x; ++x)
                if (x + y > 0) covered_.insert({place.x + x, place.y + y});
    }
    bool IsCovered(Point place) const { return covered_.contains({place.x, place.y}); }

    bool IsSame(const CellConfigData& a, const CellConfigData& b) const {
        auto one = a.GetLayerData(layer_), other = b.GetLayerData(layer_);
        // If one of them has no piece, the pointers are compared, and these are equal only when
        // both are missing.
        bool isSamePiece = one && other ? WriteJson(Essence(*one)) == WriteJson(Essence(*other)) : one == other;
        return isSamePiece && (!IsBoard() || (a.type == b.type && a.decor == b.decor));
    }

    std::string Word(Point place) const {
        const CellConfigData& cell = *grid_.Cell(place);
        auto piece = cell.GetLayerData(layer_);
        // Asked first, since a covered place must be empty in this layer. A second piece there
        // can't be written down.
        if (IsCovered(place)) {
            if (!piece) return "=";
            throw std::runtime_error(fmt::format("Two pieces lie over each other in {}.", PlaceName(place.x, place.y)));
        }
        if (piece) return PieceWord(*piece, place);
        if (!IsBoard()) return ".";
        if (cell.type == CellType::Normal) return CellWord(ElementType::Clean, false);
        if (cell.type == CellType::Passable) return CellWord(ElementType::Passable, !cell.decor.empty());
        // Other kinds of cells become a gap at first. SetGaps corrects those that the drawing then
        // reads differently.
        return ".";
    }

    // Of all ways to say it the shortest: h, not oh.
    std::string PieceWord(const Piece& piece, Point place) const {
        std::string best;
        for (const auto& [symbol, kind] : kinds_) {
            // These properties have no sign of their own in a word, so the symbol itself must
            // bring them along.
            if (kind.element != piece.element || kind.complexElementType != piece.complexElementType ||
                kind.gravity != piece.gravity || kind.frontDecor != Essence(piece).frontDecor)
                continue;
            std::string word(1, symbol);
            bool isSameColour =
                kind.isRandomColor == piece.isRandomColor && (piece.isRandomColor || kind.color == piece.color);
            std::string colour = isSameColour || piece.isRandomColor ? "" : ColourSymbol(piece);
            // The symbol has another colour and none can be added: either the legend lacks one, or
            // the piece's colour is random, which only a symbol of random colour can say.
            if (!isSameColour && colour.empty()) continue;
            word += colour;
            // A word is symbol, colour, hit points and look, in this order: symbol x with colour r
            // and 2 points is "xr2". Up and 0 points are left unsaid.
            if (piece.hp > 0) word += std::to_string(piece.hp);
            if (piece.direction != Directions::Up) word += kLooks[static_cast<size_t>(piece.direction) % kLooks.size()];
            // Among words of equal length the first stays, which is that of the lowest symbol, as
            // the map is sorted.
            if (best.empty() || word.size() < best.size()) best = word;
        }
        if (!best.empty()) return best;
        throw std::runtime_error(fmt::format("The legend has no symbol for the {} in {}.", NameOf(piece.element),
                                             PlaceName(place.x, place.y)));
    }
    std::string ColourSymbol(const Piece& piece) const {
        for (const auto& [symbol, json] : map_.pieces)
            if (json.contains("C") && json["C"] == piece.color) return std::string(1, symbol);
        return "";
    }

    const GridConfigData& grid_;
    const Legend::Map& map_;
    std::map<char, Piece> kinds_;  // that the map's symbols stand for
    Layer layer_;
    std::set<std::pair<int, int>> covered_;  // by large pieces
};

class Drawing {
public:
    // Behind a map's name every line is a row until one without words ends the map. A setting
    // below a map therefore needs such a line between them. A map's name counts only if it stands
    // alone on its line.
    Drawing(const std::string& text, const Legend& legend) {
        std::istringstream lines(text);
        const Legend::Map* map = nullptr;
        for (std::string line; std::getline(lines, line);) {
            Words words = WordsOf(line);
            if (words.empty())
                lines_.push_back({line, Kind::Other, ""});
            else if (map)
                lines_.push_back({line, Kind::Row, map->name});
            else if (words.size() == 1 && legend.Find(words[0]))
                lines_.push_back({line, Kind::Map, words[0]});
            else
                lines_.push_back({line, Kind::Setting, words[0]});
            if (lines_.back().kind != Kind::Row)
                map = lines_.back().kind == Kind::Map ? legend.Find(words[0]) : nullptr;
        }
    }

    std::string Text() const {
        std::string text;
        for (const Line& line : lines_) text += line.text + "\n";
        return text;
    }

    void SetSettings(const Settings& settings, const Settings& before) {
        // Asked before any line is added. A new drawing is compared with a default level, and
        // settings that equal the default would be missing from it without this.
        bool isNew = lines_.empty();
        // Settings that the level no longer has don't occur in the loop below, so their lines are
        // removed here.
        for (const auto& [name, said] : before.All())
            if (settings.Of(name).empty()) SetLines(name, {}, {});
        for (const auto& [name, lines] : settings.All())
            if (isNew || lines != before.Of(name)) SetLines(name, lines, before.Of(name));
    }

    void SetMap(const std::string& map, const Symbols& symbols, const LevelConfigData* before) {
        size_t line = FindMap(map);
        if (symbols.IsEmpty()) return RemoveMap(line);
        // The map isn't there yet: an empty line and its name go to the end. The step below then
        // leads from the empty line to the name, and the next one to the first row.
        if (line == lines_.size()) {
            lines_.push_back({"", Kind::Other, ""});
            lines_.push_back({map, Kind::Map, map});
            ++line;
        }
        ++line;
        for (int row = 0; row < symbols.Rows(); ++row, ++line) {
            bool isThere = IsRow(line);
            // Rows that are missing at the end stay out if nothing is in them or below them.
            if (!isThere && symbols.IsEmpty(row)) break;
            Words old = isThere ? WordsOf(lines_[line].text) : Words();
            Words words = symbols.Row(row, before, old);
            if (!isThere) lines_.insert(Iterator(line), {Join(words), Kind::Row, map});
            // Compares words and not text, so a row that says the same keeps its spacing.
            if (isThere && words != old) Replace(lines_[line], Join(words));
        }
        while (IsRow(line)) lines_.erase(Iterator(line));
    }

    // False when it stands there already.
    bool SetWord(const std::string& map, int column, int row, const std::string& word) {
        // The map, the row and the column must exist, as nothing is checked here. For the board
        // SetMap sees to that: it is never empty, so it has every row, with a word for each
        // column.
        Line& line = lines_[FindMap(map) + 1 + static_cast<size_t>(row)];
        Words words = WordsOf(line.text);
        if (std::exchange(words[static_cast<size_t>(column)], word) == word) return false;
        Replace(line, Join(words));
        return true;
    }

private:
    enum class Kind { Setting, Map, Row, Other };
    struct Line {
        std::string text;
        Kind kind;
        std::string name;  // of the setting or the map
    };

    std::vector<Line>::iterator Iterator(size_t place) { return lines_.begin() + static_cast<std::ptrdiff_t>(place); }

    bool IsRow(size_t line) const { return line < lines_.size() && lines_[line].kind == Kind::Row; }
    // Answers the number of lines if there is no such map, which the callers test for.
    size_t FindMap(const std::string& name) const {
        auto found =
            std::ranges::find_if(lines_, [&](const Line& line) { return line.kind == Kind::Map && line.name == name; });
        return static_cast<size_t>(found - lines_.begin());
    }

    // What follows a # is kept, two spaces behind the new words.
    static void Replace(Line& line, const std::string& words) {
        size_t comment = line.text.find('#');
        line.text = comment == std::string::npos ? words : words + "  " + line.text.substr(comment);
    }

    // One after the other in the place of those that there are; further ones behind them.
    void SetLines(const std::string& name, const Words& lines, const Words& before) {
        // From old lines A and B to A, C and D: the first stays, the second becomes C, and D is
        // inserted behind it. With no lines wanted, all of that name go.
        size_t next = 0;
        size_t end = EndOfSettings();
        for (size_t i = 0; i < lines_.size(); ++i) {
            if (lines_[i].kind != Kind::Setting || lines_[i].name != name) continue;
            if (next == lines.size()) {
                // The next line moves into this place, so the index steps back to meet it. Nothing
                // is inserted after a removal, so the end needn't be corrected.
                lines_.erase(Iterator(i--));
                continue;
            }
            // Compares what the old line meant and not how it was written, so one that says the
            // same in other words stays untouched.
            if (next >= before.size() || before[next] != lines[next]) Replace(lines_[i], lines[next]);
            ++next;
            end = i + 1;
        }
        for (; next < lines.size(); ++next) lines_.insert(Iterator(end++), {lines[next], Kind::Setting, name});
    }
    // Behind the last line with text above the first map, so the empty lines before that map stay
    // below new settings.
    size_t EndOfSettings() const {
        size_t end = 0;
        for (size_t i = 0; i < lines_.size() && lines_[i].kind != Kind::Map; ++i)
            if (!lines_[i].text.empty()) end = i + 1;
        return end;
    }

    void RemoveMap(size_t line) {
        if (line == lines_.size()) return;
        size_t end = line + 1;
        while (IsRow(end)) ++end;
        // Takes the empty line above along, the one that SetMap puts there with a new map.
        if (line > 0 && lines_[line - 1].text.empty()) --line;
        lines_.erase(Iterator(line), Iterator(end));
    }

    std::vector<Line> lines_;
};

std::shared_ptr<LevelConfigData> ReadDrawing(const std::string& drawing, const Legend& legend) {
    std::string error;
    auto level = LevelText::Read(ReadLevelText(drawing, "The drawing", legend), error);
    if (!level) throw std::runtime_error(error);
    return level;
}

// Gaps of a drawing let pieces in where a column begins. Where the level wants it otherwise that is said, which may
// change what the next gap means. Answers what the drawing says in the end.
std::shared_ptr<LevelConfigData> SetGaps(Drawing& drawing, const LevelConfigData& level, const Legend& legend) {
    const Legend::Map& board = *legend.Find("board");
    Symbols symbols(level, board);
    // Ends because the word for a place depends on the wanted cell alone: each place changes at
    // most once, and a round without a change is the last. What still differs then is found by
    // DrawLevel.
    for (;;) {
        auto read = ReadDrawing(drawing.Text(), legend);
        bool isSaid = true;
        for (int row = 0; row < level.grid.sizeY; ++row)
            for (int x = 0; x < level.grid.sizeX; ++x) {
                CellType wanted = level.grid.Cell(x, row)->type;
                if (read->grid.Cell(x, row)->type == wanted) continue;
                ElementType kind = wanted == CellType::Faucet ? ElementType::Faucet : ElementType::Impassable;
                if (drawing.SetWord(board.name, x, row, symbols.CellWord(kind, false))) isSaid = false;
            }
        if (isSaid) return read;
    }
}

}  // namespace

// One text for each subject, under the words that DrawLevel's error uses for it. Levels with equal
// texts count as equal, so a property that is missing here could be lost from a drawing unnoticed.
std::map<std::string, std::string> FactsOf(const LevelConfigData& level) {
    std::map<std::string, std::string> facts;
    ColorsConfigData colors = level.colors;
    colors.ResizeArray();
    facts["the colours"] = WriteJson(colors);
    // Only what stands in one place is copied. The tasks follow through Describe, which evens out
    // what has no meaning.
    GoalsConfigData plain;
    plain.type = level.goals.type;
    plain.completion = level.goals.completion;
    plain.moves = level.goals.moves;
    facts["the goals"] = WriteJson(plain);
    for (const auto& task : level.goals.tasks) facts["the goals"] += Describe(*task);
    // Makes the entry even if nothing falls. DrawLevel goes through the wanted level's facts, and
    // without this one it wouldn't notice that the drawing lets something fall.
    facts["what falls in"];
    for (const TypeConfigData& config : Falling(level)) facts["what falls in"] += Describe(config);
    facts["the stars"] = WriteJson(level.score);
    facts["the way pieces fall"] = EnumName(level.gravityDirection);
    facts["its difficulty"] = fmt::format("{} {}", level.difficulty, level.isHardLevel);
    facts["its variant"] = std::to_string(level.abTest);
    facts["its random draws"] = fmt::format("{} {}", level.multiple, level.testRandomMode);
    facts["its size"] = fmt::format("{} {}", level.grid.sizeX, level.grid.sizeY);
    for (int row = 0; row < level.grid.sizeY; ++row)
        for (int x = 0; x < level.grid.sizeX; ++x)
            facts["the cell in " + PlaceName(x, row)] = Describe(*level.grid.Cell(x, row));
    return facts;
}

std::string DrawLevel(const LevelConfigData& level, const std::string& drawing, const Legend& legend) {
    auto before = drawing.empty() ? std::make_shared<LevelConfigData>() : ReadDrawing(drawing, legend);
    Drawing drawn(drawing, legend);
    // Settings and maps come first, as SetGaps reads the whole drawing and changes words of a
    // board that must be there by then.
    drawn.SetSettings(Settings(level), Settings(*before));
    for (const Legend::Map& map : legend.maps) drawn.SetMap(map.name, Symbols(level, map), before.get());
    // Reads the finished drawing back and compares it with the level, so what the words can't
    // express ends in an error and not in a drawing of another level.
    auto read = FactsOf(*SetGaps(drawn, level, legend));
    for (const auto& [about, fact] : FactsOf(level))
        if (read[about] != fact) throw std::runtime_error("A drawing can't say everything about " + about + ".");
    return drawn.Text();
}
