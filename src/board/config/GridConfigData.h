#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "board/config/CellConfigData.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

// The cells of a level, row after row. Here rows count from the top, on the running board from the bottom: only
// GetByGamePos takes a place on the board. A look-up outside the grid is an Error.
class GridConfigData {
public:
    static constexpr int kMinSize = 3;
    static constexpr int kDefaultSize = 8;

    int sizeX = 0;
    int sizeY = 0;
    std::vector<std::shared_ptr<CellConfigData>> cells;

    GridConfigData() = default;
    GridConfigData(GridConfigData&&) = default;
    GridConfigData& operator=(GridConfigData&&) = default;
    GridConfigData Copy() const;  // with cells of its own

    void SetSize(int newSizeX, int newSizeY);  // all cells become empty ones
    void Clear();
    void FillByDefaultElement();

    bool Exist(Point p) const { return p.x >= 0 && p.x < sizeX && p.y >= 0 && p.y < sizeY; }
    const std::shared_ptr<CellConfigData>& Cell(int x, int row) const { return cells[Index({x, row})]; }
    const std::shared_ptr<CellConfigData>& Cell(Point p) const { return cells[Index(p)]; }
    const std::shared_ptr<CellConfigData>& GetByGamePos(Point p) const { return Cell(ConvertToGamePos(p)); }
    Point ConvertToGamePos(Point p) const { return {p.x, sizeY - 1 - p.y}; }  // both ways

    // Empty outside the grid.
    std::vector<std::shared_ptr<CellConfigData>> GetRow(int row) const;
    std::vector<std::shared_ptr<CellConfigData>> GetColumn(int x) const;
    std::optional<Point> GetCellPoint(const CellConfigData* cell) const;

    // An area is a corner and its columns and rows. A piece fits where all cells are normal ones.
    bool FitTheField(Point corner, Point size) const;
    void ClearIntersectingObjects(Point corner, Point size, Layer layer);  // also large pieces that only reach into it
    void ClearIntersectingObjects(Point corner, Point size);               // of all layers

    GravityDirection GetGravity(Point p, GravityDirection defaultGravity) const;
    // Whether so many cells begin with a free piece whose colour is drawn.
    bool HasRandomColoredElements(int count) const;

    static void Fields(auto& field, auto& grid) {
        field("SX", grid.sizeX);
        field("SY", grid.sizeY);
        field("CLS", grid.cells);
    }

private:
    size_t Index(Point p) const;
};
