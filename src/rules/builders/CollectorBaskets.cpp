/*
 * Prepares a grid configuration so that collectables have a way out. FixGrid goes over the cells
 * once, counting the collectables on the board and those still to spawn, and turning the baskets
 * it meets towards each cell's gravity. If there is something to collect but no basket, a second
 * pass adds one at the end of each fall. The configuration is changed in place, so this has to run
 * before pieces are made from it.
 */
#include "rules/builders/CollectorBaskets.h"

#include <memory>

#include "board/config/GridConfigData.h"
#include "board/config/SpawnTypesConfigData.h"
#include "board/grid/GravityController.h"

namespace {

// Back and fore are judged apart, so one cell can count for two. A DropDownFieldBasket counts but
// keeps its direction.
int TurnedBaskets(CellConfigData& cell, Directions direction) {
    auto back = cell.GetLayerData(Layer::Back);
    auto match = cell.GetLayerData(Layer::Match);
    auto fore = cell.GetLayerData(Layer::Fore);
    ElementType below = back ? back->element : ElementType::Null;
    ElementType above = fore ? fore->element : ElementType::Null;
    int count = 0;
    if (below == ElementType::DropDownFieldBasket) ++count;
    if (below == ElementType::DropDownColumnBasket) {
        ++count;
        back->direction = direction;
    }
    // Here the direction goes to the match layer's data, not to the basket itself.
    if (below == ElementType::DropDownColumnBasketOnField) {
        ++count;
        if (match && !match->IsComplexElement()) match->direction = direction;  // a large one would be turned
    }
    if (above == ElementType::DropDownColumnBasket || above == ElementType::DropDownThroughBasket) {
        ++count;
        fore->direction = direction;
    }
    return count;
}

bool HoldsCollectable(const CellConfigData& cell) {
    auto piece = cell.GetLayerData(Layer::Match);
    return piece && (piece->element == ElementType::DropDown || piece->element == ElementType::DropDownAlternative);
}

// An absent or inactive entry adds nothing. The sum has 64 bits so that large totals fit.
int64_t CollectablesToCome(SpawnTypesConfigData& spawnTypes) {
    int64_t count = 0;
    for (ElementType type : {ElementType::DropDownAlternative, ElementType::DropDown})
        if (auto spawn = spawnTypes.GetConfigData(type); spawn && spawn->isActive) count += spawn->total;
    return count;
}

bool HoldsPieces(const CellConfigData& cell) { return cell.type == CellType::Normal; }

// Whether no other cell that can hold a piece lies between this one and the edge that its pieces fall towards.
bool IsLastOfItsFall(const GridConfigData& grid, GravityDirection gravity, Point cell) {
    Point fall = GravityController::GetGravity(gravity);
    // A fall of (0, -1) becomes a step of (0, 1), which is the next row down.
    Point step{fall.x, -fall.y};  // rows count from the top
    for (Point next = cell + step; grid.Exist(next); next = next + step)
        if (HoldsPieces(*grid.Cell(next))) return false;
    return true;
}

void AddDefaultBaskets(GridConfigData& grid, GravityDirection gravityDirection) {
    for (int x = 0; x < grid.sizeX; ++x)
        for (int row = 0; row < grid.sizeY; ++row) {
            GravityDirection gravity = grid.GetGravity({x, row}, gravityDirection);
            CellConfigData& cell = *grid.Cell(x, row);
            // In a column of rows 0 to 4 that falls down and has a gap at row 4, row 3 gets the
            // basket: the gap can't hold a piece and is passed over on the way to the edge. Row 2
            // gets none, since row 3 lies after it.
            if (!HoldsPieces(cell) || !IsLastOfItsFall(grid, gravity, {x, row})) continue;
            auto basket = std::make_shared<LayerConfigData>();
            basket->element = ElementType::DropDownColumnBasket;
            basket->direction = CollectorBaskets::ToGeneralDirection(gravity);
            // Takes the place of whatever the cell's fore layer held.
            cell.layers[Layer::Fore] = basket;
        }
}

}  // namespace

Directions CollectorBaskets::ToGeneralDirection(GravityDirection gravity) {
    switch (gravity) {
        case GravityDirection::Up:
            return Directions::Up;
        case GravityDirection::Left:
            return Directions::Left;
        case GravityDirection::Right:
            return Directions::Right;
        default:
            return Directions::Down;
    }
}

void CollectorBaskets::FixGrid(GridConfigData& grid, GravityDirection gravityDirection,
                               SpawnTypesConfigData& spawnTypes) {
    int baskets = 0;
    int64_t collectables = CollectablesToCome(spawnTypes);
    for (int row = 0; row < grid.sizeY; ++row)
        for (int x = 0; x < grid.sizeX; ++x) {
            CellConfigData& cell = *grid.Cell(x, row);
            if (HoldsCollectable(cell)) ++collectables;
            baskets += TurnedBaskets(cell, ToGeneralDirection(grid.GetGravity({x, row}, gravityDirection)));
        }
    // A single basket anywhere is enough for the level to keep its own layout.
    if (baskets == 0 && collectables > 0) AddDefaultBaskets(grid, gravityDirection);
}
