/*
 * Builds the table of match shapes once, on first use, and hands out views into it. The table
 * holds four turned entries for each source, in source order, and both lookups depend on that
 * layout.
 */
#include "rules/match/FiguresConfig.h"

#include <algorithm>

namespace {

constexpr size_t kFigureRotations = 4;
// ComplexFigures cuts these off the end, so Square and Line3 must remain the last two sources.
constexpr size_t kSimpleFigures = 2;  // at the end of the list

struct FigureSource {
    FigureType type;
    ElementType spawnElement;
    ElementType superModeSpawnElement;
    std::vector<Point> cells;
};

const std::vector<FigureSource>& FigureSources() {
    using enum FigureType;
    using enum ElementType;
    // Longer lines stand before the shorter ones they contain; otherwise a line of five would be
    // found as a line of three first.
    static const std::vector<FigureSource> sources{
        {Line5, ColorBomb, ColorBomb, {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {0, 4}}},
        {Cross, AreaBomb, ColorBomb, {{0, 1}, {1, 0}, {1, 1}, {1, 2}, {2, 1}}},
        {T5, AreaBomb, ColorBomb, {{0, 0}, {0, 1}, {0, 2}, {1, 1}, {2, 1}}},
        {L5, AreaBomb, ColorBomb, {{0, 0}, {1, 0}, {2, 0}, {2, 1}, {2, 2}}},
        {Line4, RowBomb, AreaBomb, {{0, 0}, {0, 1}, {0, 2}, {0, 3}}},
        {Square, FlyBomb, FlyBomb, {{0, 0}, {0, 1}, {1, 0}, {1, 1}}},
        {Line3, Null, RowBomb, {{0, 0}, {0, 1}, {0, 2}}},
    };
    return sources;
}

// A quarter turn to the left.
std::vector<Point> Rotate90(const std::vector<Point>& cells) {
    int top = 0;
    for (Point cell : cells) top = std::max(top, cell.y);
    std::vector<Point> turned;
    // Subtracting from the top keeps the figure at the corner: (0,0), (0,1), (0,2) with top 2
    // becomes (2,0), (1,0), (0,0).
    for (Point cell : cells) turned.push_back({top - cell.y, cell.x});
    return turned;
}

}  // namespace

const std::vector<Figure>& FiguresConfig::List() {
    static const std::vector<Figure> list = [] {
        std::vector<Figure> all;
        for (const FigureSource& source : FigureSources()) {
            std::vector<Point> cells = source.cells;
            for (size_t turns = 0; turns < kFigureRotations; ++turns) {
                FigureData data{source.type, source.spawnElement, source.superModeSpawnElement,
                                static_cast<FigureRotation>(turns)};
                all.push_back({data, cells});
                cells = Rotate90(cells);
            }
        }
        return all;
    }();
    return list;
}

std::span<const Figure> FiguresConfig::ComplexFigures() {
    // Seven sources make 28 entries; without the last 2 * 4 there are 20.
    return std::span(List()).first(List().size() - kSimpleFigures * kFigureRotations);
}

std::span<const Figure> FiguresConfig::GetFiguresByType(FigureType type) {
    // Entries of one type lie side by side, so the first one found and the next three are its four
    // turns.
    auto first = std::ranges::find(List(), type, [](const Figure& figure) { return figure.data.type; });
    return {first, kFigureRotations};
}
