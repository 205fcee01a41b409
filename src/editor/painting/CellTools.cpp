/*
 * Holds what the special tools do to a cell once BaseTool::Apply calls them. Some change the cell
 * itself, to a hole or back or to an emptied one; the others put a piece, an arrow, a basket or a
 * decoration on one of its layers. They reach the edited level through Grid or the active level of
 * the redactor's models, so a level must be open.
 */
#include "editor/painting/CellTools.h"

#include <algorithm>

#include "app/App.h"
#include "board/config/LevelConfigData.h"
#include "editor/root/LevelRedactor.h"

namespace {

// From the end towards which pieces fall.
std::vector<std::shared_ptr<CellConfigData>> FallLine(const LevelConfigData& level, Point cell) {
    const GravityDirection gravity = level.gravityDirection;
    bool isRow = gravity == GravityDirection::Left || gravity == GravityDirection::Right;
    auto line = isRow ? level.grid.GetRow(cell.y) : level.grid.GetColumn(cell.x);
    if (gravity == GravityDirection::Right || gravity == GravityDirection::Down) std::ranges::reverse(line);
    return line;
}

}  // namespace

void CellTypeTool::OnApply(CellConfigData& cell) {
    if (cell.type != cellType) return MakeHole(cell, cellType);
    cell.decor.Clear();  // a pipe leads through a hole
    cell.SetType(CellType::Normal);
}

void CleanCellTool::OnApply(CellConfigData& cell) {
    const std::vector<Layer> layers = App::Redactor()->models.layers.GetVisibleList();
    // A large piece that covers this cell can be stored in another one, so the grid removes it by
    // area before the cell clears its own layers.
    if (const auto place = Grid().GetCellPoint(&cell))
        for (Layer layer : layers) Grid().ClearIntersectingObjects(*place, {1, 1}, layer);
    cell.Clear(layers);
}

void DecorElementTool::OnApply(CellConfigData& cell) {
    if (type != ElementType::Bubble) {
        // A cell that is passable already isn't emptied again; only its decoration is written.
        if (cell.type != CellType::Passable) MakeHole(cell, CellType::Passable);
        return cell.SetDecorData(elementLayer, {type});
    }
    auto piece = cell.GetLayerData(Layer::Match);
    // The bubble is written into the piece that stands here, so its colour and other settings
    // stay. Without a simple piece nothing changes.
    if (piece && piece->element == ElementType::Simple) piece->frontDecor = ElementType::Bubble;
}

void DropDownClocumnBasketTool::OnApply(CellConfigData& cell) {
    const LevelConfigData& level = *App::Redactor()->models.activeLevel;
    auto place = level.grid.GetCellPoint(&cell);
    if (!place) return;
    auto line = FallLine(level, *place);
    // The basket may land far from the painted cell. If the line reads Impassable, Normal, Normal
    // from its exit end, the second cell gets it; a line without a normal cell gets none.
    auto exit = std::ranges::find(line, CellType::Normal, [](const auto& one) { return one->type; });
    if (exit == line.end()) return;
    auto basket = std::make_shared<LayerConfigData>();
    basket->element = type;
    (*exit)->SetLayerData(elementLayer, std::move(basket));
}

void GravitationElementTool::OnApply(CellConfigData& cell) {
    auto arrow = std::make_shared<LayerConfigData>();
    arrow->element = type;
    arrow->gravity = direction;
    cell.SetLayerData(Layer::Gravity, std::move(arrow));
}

void RandomElementTool::OnApply(CellConfigData& cell) {
    if (auto old = cell.GetLayerData(Layer::Match); old && old->element == type) return;  // it keeps its weights
    auto piece = std::make_shared<LayerConfigData>();
    piece->element = type;
    piece->isRandomColor = true;  // of what it becomes
    piece->probabilities = probabilities;
    Place(cell, Layer::Match, std::move(piece));
}
