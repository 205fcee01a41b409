/*
 * Keeps a level's cells in one list, row after row, next to the sizes that give the list its
 * shape. Cell look-ups go through Index, which throws for a place without a cell. The row, column
 * and area methods test Exist or clamp their loops first, so a place outside gives a shorter list,
 * false or nothing to clear. Cells are held by shared pointers: whoever takes one from here edits
 * the grid itself, unless it comes from a Copy.
 */
#include "board/config/GridConfigData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"

namespace {

bool IsFreeAndRandomlyColored(const CellConfigData& cell) {
    auto piece = cell.GetLayerData(Layer::Match);
    return piece && piece->HasColor() && piece->isRandomColor && !cell.GetLayerData(Layer::Blocker) &&
           !cell.GetLayerData(Layer::Fore);
}

}  // namespace

GridConfigData GridConfigData::Copy() const {
    GridConfigData copy;
    copy.sizeX = sizeX;
    copy.sizeY = sizeY;
    // Copying the pointers would leave both grids editing the same cells.
    for (const auto& cell : cells) copy.cells.push_back(cell->Copy());
    return copy;
}

void GridConfigData::SetSize(int newSizeX, int newSizeY) {
    sizeX = newSizeX;
    sizeY = newSizeY;
    cells.clear();
    // One object for each place: a shared one would change in several places at once, and
    // GetCellPoint tells cells apart by address.
    for (int i = 0; i < sizeX * sizeY; ++i) cells.push_back(std::make_shared<CellConfigData>());
}

void GridConfigData::Clear() {
    for (const auto& cell : cells) cell->Clear();
}

void GridConfigData::FillByDefaultElement() {
    for (const auto& cell : cells) cell->layers[Layer::Match] = LayerConfigData::GetDefaultCellLayer();
}

size_t GridConfigData::Index(Point p) const {
    size_t index = static_cast<size_t>(p.x) + static_cast<size_t>(p.y) * static_cast<size_t>(sizeX);
    // A negative coordinate wraps to a huge number in the cast above, but Exist rejects it before
    // the index is used. The second test covers sizes that promise more cells than the list has.
    // With 8 columns, (3, 2) gives 3 + 2 * 8 = 19.
    if (!Exist(p) || index >= cells.size())
        throw Error(fmt::format("A level of {} x {} cells has none at {}, {}.", sizeX, sizeY, p.x, p.y));
    return index;
}

std::vector<std::shared_ptr<CellConfigData>> GridConfigData::GetRow(int row) const {
    std::vector<std::shared_ptr<CellConfigData>> found;
    for (int x = 0; x < sizeX && Exist({x, row}); ++x) found.push_back(Cell(x, row));
    return found;
}

std::vector<std::shared_ptr<CellConfigData>> GridConfigData::GetColumn(int x) const {
    std::vector<std::shared_ptr<CellConfigData>> found;
    for (int row = 0; row < sizeY && Exist({x, row}); ++row) found.push_back(Cell(x, row));
    return found;
}

// Compares addresses, not contents, so a cell of a Copy is not found here.
std::optional<Point> GridConfigData::GetCellPoint(const CellConfigData* cell) const {
    for (int x = 0; x < sizeX; ++x)
        for (int row = 0; row < sizeY; ++row)
            if (Cell(x, row).get() == cell) return Point{x, row};
    return {};
}

bool GridConfigData::FitTheField(Point corner, Point size) const {
    // The end is exclusive: corner (2, 3) and size (2, 2) cover columns 2 and 3, rows 3 and 4.
    const Point end = corner + size;
    for (int x = corner.x; x < end.x; ++x)
        for (int row = corner.y; row < end.y; ++row)
            if (!Exist({x, row}) || Cell(x, row)->type != CellType::Normal) return false;
    return true;
}

void GridConfigData::ClearIntersectingObjects(Point corner, Point size, Layer layer) {
    const Point end = corner + size;
    // Starts at 0 and not at the corner, since a large piece is stored in its upper left cell and
    // may reach in from outside. For a corner of (2, 2), a 2 x 2 piece at (1, 1) ends at (3, 3)
    // and is removed; one at (0, 0) ends at (2, 2) and stays.
    for (int x = 0; x < std::min(end.x, sizeX); ++x)
        for (int row = 0; row < std::min(end.y, sizeY); ++row) {
            auto piece = Cell(x, row)->GetLayerData(layer);
            const Point pieceEnd = Point{x, row} + (piece ? piece->GetSize() : Point::Zero());
            if (piece && pieceEnd.x > corner.x && pieceEnd.y > corner.y) Cell(x, row)->RemoveLayerData(layer);
        }
}

void GridConfigData::ClearIntersectingObjects(Point corner, Point size) {
    for (int layer = 0; layer < kLayerCount; ++layer) ClearIntersectingObjects(corner, size, static_cast<Layer>(layer));
}

GravityDirection GridConfigData::GetGravity(Point p, GravityDirection defaultGravity) const {
    auto marker = Cell(p)->GetLayerData(Layer::Gravity);
    // Another element on the gravity layer leaves the default in force.
    return marker && marker->element == ElementType::Gravitation ? marker->gravity : defaultGravity;
}

bool GridConfigData::HasRandomColoredElements(int count) const {
    auto found = std::ranges::count_if(cells, [](const auto& cell) { return IsFreeAndRandomlyColored(*cell); });
    return found >= count;
}
