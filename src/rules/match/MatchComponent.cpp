#include "rules/match/MatchComponent.h"

#include <algorithm>

std::vector<MatchResult> MatchComponent::GetMatchResults(bool onlySimple) {
    std::vector<MatchResult> results;
    if (!onlySimple) results = FindComplexFigures();
    if (!results.empty()) return results;
    auto found = FindSimpleFigure(FigureType::Square);
    if (!found) found = FindSimpleFigure(FigureType::Line3);
    if (found) results.push_back(std::move(*found));
    return results;
}

MatchComponent::Lines MatchComponent::LinesAt(Point p) const {
    Lines lines{cells_.Run(p, {1, 0}), cells_.Run(p, {-1, 0}), cells_.Run(p, {0, 1}), cells_.Run(p, {0, -1})};
    if (lines.right + lines.left < 2) lines.right = lines.left = 0;
    if (lines.up + lines.down < 2) lines.up = lines.down = 0;
    return lines;
}

// Figures are looked for around the cells with the longest lines through them. Each takes both lines, not just the
// cells of its own shape; once such a cell has gone or has lost some of its lines, no further figure is looked for, and
// what is left goes with the first one.
std::vector<MatchResult> MatchComponent::FindComplexFigures() {
    int best = 0;
    std::vector<Point> centers;
    for (Point p : cells_.Points()) {
        int power = LinesAt(p).Power();
        if (power > best) centers.clear();
        best = std::max(best, power);
        if (power == best) centers.push_back(p);
    }

    std::vector<MatchResult> results;
    for (Point center : centers) {
        if (!cells_.Contains(center) || LinesAt(center).Power() < best) break;
        if (auto result = TakeComplexFigure(center)) results.push_back(std::move(*result));
    }
    if (!results.empty()) {
        std::vector<Point>& points = results.front().points;
        points.insert(points.end(), cells_.Points().begin(), cells_.Points().end());
    }
    return results;
}

std::optional<MatchResult> MatchComponent::TakeComplexFigure(Point center) {
    Lines lines = LinesAt(center);
    Point from = center - Point{lines.left, lines.down};
    Point to = center + Point{lines.right, lines.up};
    auto fits = [&](const Figure& figure) {
        for (int x = from.x; x <= to.x; ++x)
            for (int y = from.y; y <= to.y; ++y)
                if (MatchFigureAtPoint({x, y}, figure)) return true;
        return false;
    };
    auto figures = FiguresConfig::ComplexFigures();
    auto figure = std::ranges::find_if(figures, fits);
    if (figure == figures.end()) return {};

    // The new piece comes where the lines cross, or else in the middle: of two cells in the left or lower one.
    bool isCross = lines.right + lines.left > 0 && lines.up + lines.down > 0;
    MatchResult result{.spawnPoint = isCross ? center : (from + to) / 2, .figureData = figure->data};
    for (int x = from.x; x <= to.x; ++x) result.points.push_back({x, center.y});
    for (int y = from.y; y <= to.y; ++y)
        if (y != center.y) result.points.push_back({center.x, y});
    cells_.Remove(result.points);
    return result;
}

std::optional<MatchResult> MatchComponent::FindSimpleFigure(FigureType type) const {
    for (Point p : cells_.Points())
        for (const Figure& figure : FiguresConfig::GetFiguresByType(type))
            if (MatchFigureAtPoint(p, figure)) return MatchResult{cells_.Points(), p, figure.data};
    return {};
}

bool MatchComponent::MatchFigureAtPoint(Point point, const Figure& figure) const {
    return std::ranges::all_of(figure.cells, [&](Point cell) { return cells_.Contains(point + cell); });
}
