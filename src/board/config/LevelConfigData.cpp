/*
 * Creates levels with a starting grid, resizes the grid and answers questions about gravity and
 * elements. Changes to gravity or size made through the setters raise an event once the new value
 * is in place.
 */
#include "board/config/LevelConfigData.h"

#include <algorithm>
#include <utility>

std::shared_ptr<LevelConfigData> LevelConfigData::GetDefaultLevel() {
    auto level = std::make_shared<LevelConfigData>();
    level->grid.SetSize(GridConfigData::kDefaultSize, GridConfigData::kDefaultSize);
    level->grid.FillByDefaultElement();
    return level;
}

void LevelConfigData::FillEmptyData() { grid.SetSize(GridConfigData::kMinSize, GridConfigData::kMinSize); }

void LevelConfigData::SetDefaultGravityDirection(GravityDirection d) {
    gravityDirection = d;
    GravityChangedEvent();
}

void LevelConfigData::SetSize(int sizeX, int sizeY) {
    // The same size again raises no event.
    if (sizeX == grid.sizeX && sizeY == grid.sizeY) return;
    GridConfigData resized;
    resized.sizeX = sizeX;
    resized.sizeY = sizeY;
    for (int row = 0; row < sizeY; ++row)
        for (int x = 0; x < sizeX; ++x)
            resized.cells.push_back(grid.Exist({x, row}) ? grid.Cell(x, row) : CellConfigData::GetDefaultCellConfig());
    // Removes pieces that would stick out at the right, then at the bottom. Going from 8 to 6
    // columns, a piece two columns wide at column 5 ends at 7, beyond 6, and goes. GetSize still
    // gives the old size here, as the grid is replaced afterwards.
    resized.ClearIntersectingObjects({sizeX, 0}, GetSize());
    resized.ClearIntersectingObjects({0, sizeY}, GetSize());
    grid = std::move(resized);
    SizeChangeEvent();
}

Point LevelConfigData::GetGravity(Point pos) const {
    auto marker = grid.Cell(pos)->GetLayerData(Layer::Gravity);
    // A marker in the cell outranks the direction of the whole level.
    switch (marker ? marker->gravity : gravityDirection) {
        case GravityDirection::Up:
            return {0, -1};
        case GravityDirection::Left:
            return {-1, 0};
        case GravityDirection::Right:
            return {1, 0};
        default:
            return {0, 1};
    }
}

int LevelConfigData::GetElementsCount(ElementType element, uint8_t color) const {
    return static_cast<int>(
        std::ranges::count_if(grid.cells, [&](const auto& cell) { return cell->HasElement(element, color); }));
}
