#pragma once

#include <optional>
#include <vector>

#include "rules/match/CellSet.h"
#include "rules/match/MatchResult.h"

// One group of connected cells of one colour, to be divided into figures.
class MatchComponent {
public:
    explicit MatchComponent(CellSet cells) : cells_(std::move(cells)) {}

    // Once: found figures are taken out. Together the results hold all cells of the group. With `onlySimple` the group
    // counts as one square or line of three.
    std::vector<MatchResult> GetMatchResults(bool onlySimple);

private:
    // How far the group goes on from a cell. Lines of less than three count as none.
    struct Lines {
        int right = 0;
        int left = 0;
        int up = 0;
        int down = 0;
        int Power() const { return right + left + up + down + 1; }
    };
    Lines LinesAt(Point p) const;
    std::vector<MatchResult> FindComplexFigures();
    std::optional<MatchResult> TakeComplexFigure(Point center);
    std::optional<MatchResult> FindSimpleFigure(FigureType type) const;
    bool MatchFigureAtPoint(Point point, const Figure& figure) const;

    CellSet cells_;
};
