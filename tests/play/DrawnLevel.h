#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <utility>
#include <vector>

// A small level that is written down, the upper row first, and the match layer of a board in the same form. Digits are
// simple pieces of that colour, . is nothing, # a cell where no piece comes: a column with one at its top isn't
// refilled.
class DrawnLevel {
public:
    using Json = nlohmann::ordered_json;
    using Rows = std::vector<std::string>;

    // What the robot's command `level` reads. Nothing that can be done on the board fulfils the goal.
    static std::string Write(const Rows& rows) {
        Json cells = Json::array();
        for (const std::string& row : rows)
            for (char drawn : row) cells.push_back(Cell(drawn));
        Json level;
        level["GRD"] = {{"SX", rows.front().size()}, {"SY", rows.size()}, {"CLS", cells}};
        level["GL"]["TS"] = {{{"E", 1}, {"C", 7}, {"CNT", 99}}};
        return level.dump();
    }

    // Of what `board` answers.
    static Rows Read(const Json& board) {
        int height = board["sizeY"];
        Rows rows(board["sizeY"], std::string(board["sizeX"].get<size_t>(), '.'));
        for (const Json& piece : board["cells"])
            if (piece["layer"] == "Match")
                rows[static_cast<size_t>(height - 1 - piece["y"].get<int>())][piece["x"]] = Letter(piece);
        return rows;
    }

private:
    struct Kind {
        char letter;
        int type;
        const char* name;
    };
    static constexpr Kind kKinds[] = {
        {'a', 4, "AreaBomb"},       {'*', 5, "ColorBomb"},       {'r', 7, "RowBomb"},
        {'f', 8, "FlyBomb"},        {'B', 10, "SimpleBlocker"},  {'s', 12, "SpreadingBlocker"},
        {'g', 14, "GainerBlocker"}, {'m', 15, "MovableBlocker"}, {'c', 21, "ColumnBomb"},
        {'d', 25, "DropDown"},
    };

    static Json Cell(char drawn) {
        if (drawn == '#') return {{"T", 2}};
        if (drawn == '.') return Json::object();
        Json piece;
        if (drawn >= '0' && drawn <= '9') piece = {{"E", 1}, {"C", drawn - '0'}};
        for (const Kind& kind : kKinds)
            if (kind.letter == drawn) piece = {{"E", kind.type}};
        return {{"LR", {{"Match", piece}}}};
    }

    static char Letter(const Json& piece) {
        if (piece["type"] == "Simple") return static_cast<char>('0' + piece["color"].get<int>());
        for (const Kind& kind : kKinds)
            if (piece["type"] == kind.name) return kind.letter;
        return '?';
    }
};
