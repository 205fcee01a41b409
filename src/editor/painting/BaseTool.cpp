/*
 * Paints one cell of the edited level: Apply runs the tool's own OnApply and then refreshes the
 * cell, while Place and MakeHole clear overlapping pieces through the grid before they write to
 * the cell.
 */
#include "editor/painting/BaseTool.h"

#include <utility>

#include "app/App.h"
#include "board/config/LevelConfigData.h"
#include "editor/root/LevelRedactor.h"

void BaseTool::Apply(CellConfigData& cell) {
    OnApply(cell);
    cell.Refresh();
}

GridConfigData& BaseTool::Grid() { return App::Redactor()->models.activeLevel->grid; }

void BaseTool::Place(CellConfigData& cell, Layer layer, std::shared_ptr<LayerConfigData> piece) {
    const auto place = Grid().GetCellPoint(&cell);
    // Checked before anything is cleared, so a piece that doesn't fit leaves the board as it was.
    if (!place || !Grid().FitTheField(*place, piece->GetSize())) return;
    Grid().ClearIntersectingObjects(*place, piece->GetSize(), layer);
    cell.SetLayerData(layer, std::move(piece));
}

void BaseTool::MakeHole(CellConfigData& cell, CellType type) {
    if (const auto place = Grid().GetCellPoint(&cell)) Grid().ClearIntersectingObjects(*place, {1, 1});
    cell.SetType(type);
}
