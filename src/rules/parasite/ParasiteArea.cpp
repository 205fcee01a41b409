/*
 * Holds the cells of one joined group of parasites and picks the cell it eats next. Joined
 * collects a group from the grid, while the stored nodes change only through AddNewNode and
 * RemoveNode, so the owner has to keep them in step with the board. GetRandomOutElement only
 * chooses a cell and changes nothing.
 */
#include "rules/parasite/ParasiteArea.h"

#include <algorithm>
#include <array>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "engine/base/Random.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Location.h"

namespace {

// A type that isn't listed can't be eaten. Parasite is not among them, so areas never eat one
// another.
constexpr std::array kParasiteFood = {
    ElementType::Empty,   ElementType::Simple,    ElementType::AreaBomb, ElementType::LinearBombs,
    ElementType::FlyBomb, ElementType::ColorBomb, ElementType::RowBomb,  ElementType::ColumnBomb,
};

template <class Cells>
bool HasCell(const Cells& cells, Point point) {
    return std::ranges::find(cells, point) != std::end(cells);
}

const Point& DrawOne(const std::vector<Point>& points) {
    return points[static_cast<size_t>(Random::Range(0, static_cast<int>(points.size())))];
}

}  // namespace

ParasiteArea ParasiteArea::Joined(Point startPoint) {
    std::vector<Point> found{startPoint};
    // The list is both result and work queue: cells found are appended and visited in turn. The
    // loop goes by index because push_back can move the storage. In a row A B C started at A, A
    // adds B, B adds C, and C adds nothing.
    for (size_t i = 0; i < found.size(); ++i)
        for (Point next : ParasitesBeside(found[i]))
            if (!HasCell(found, next)) found.push_back(next);
    return ParasiteArea(std::move(found));
}

std::vector<Point> ParasiteArea::ParasitesBeside(Point point) {
    std::vector<Point> parasites;
    for (const Ref<Element>& piece : Loc().grid->GetNeighbours(point))
        if (piece->type == ElementType::Parasite) parasites.push_back(piece->point);
    return parasites;
}

bool ParasiteArea::ContainNode(Point point) const { return HasCell(nodes_, point); }

void ParasiteArea::RemoveNode(Point point) { std::erase(nodes_, point); }

std::optional<Point> ParasiteArea::GetRandomOutElement() const {
    std::vector<std::pair<size_t, Point>> open;  // cells with a free side, the freest first
    // A cell with parasites on four sides has nothing to eat and is left out; one with three still
    // counts as open.
    for (Point node : nodes_)
        if (size_t joined = ParasitesBeside(node).size(); joined < 4) open.emplace_back(joined, node);
    std::ranges::stable_sort(open, {}, &std::pair<size_t, Point>::first);
    if (open.empty()) return {};
    // Cells are drawn with repetition, so the result is also empty when every one of the draws
    // meets a cell without food.
    for (int i = 0; i < TRY_COUNT; ++i) {
        Point node = open[static_cast<size_t>(Random::Range(0, static_cast<int>(open.size())))].second;
        std::vector<Point> food = FoodBeside(node);
        if (!food.empty()) return DrawOne(food);
    }
    return {};
}

// No hit would ever reach a parasite in a hole, and a bubble that is eaten would be missing for its goal.
std::vector<Point> ParasiteArea::FoodBeside(Point node) const {
    const LocationGrid& grid = *Loc().grid;
    std::vector<Point> food;
    // A parasite that shares its cell with something on the Blocker layer doesn't spread.
    if (grid[node.ToLayer(Layer::Blocker)]) return food;
    for (const Ref<Element>& piece : grid.GetNeighbours(node)) {
        bool eatable = std::ranges::find(kParasiteFood, piece->type) != kParasiteFood.end() &&
                       Loc().decoratorController->HasDecoration(*piece) != ElementType::Bubble;
        if (eatable && grid.IsOnField(piece->point) && !grid[piece->point.ToLayer(Layer::Blocker)])
            food.push_back(piece->point);
    }
    return food;
}

bool ParasiteArea::operator==(const ParasiteArea& other) const {
    // Equal sizes and one-way containment are enough as long as no cell is listed twice.
    return nodes_.size() == other.nodes_.size() &&
           std::ranges::all_of(nodes_, [&](Point node) { return other.ContainNode(node); });
}
