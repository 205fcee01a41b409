/*
 * Turns what the pickers say into a new ElementTool, selects it in the shared tools model, and
 * paints cells with whichever tool is selected there. Apply remembers the tool and the cell, and
 * the check for a repeated stroke compares both by identity. Choosing the same settings again
 * therefore counts as another tool.
 */
#include "editor/painting/ToolsController.h"

#include <utility>

#include "editor/painting/ElementTool.h"
#include "editor/root/LayersController.h"
#include "editor/root/RedactorModels.h"
#include "editor/tools/PickerPanels.h"

void ToolsController::SelectTool(std::shared_ptr<BaseTool> tool) { Models().tools.Select(std::move(tool)); }

// A panel that the piece doesn't need begins anew by being asked.
void ToolsController::OnChangeElementTool() {
    const ElementPickerData piece = elementPicker->GetPickerValue(ElementType::Null, {});
    const ElementType type = piece.elementType;
    auto tool = std::make_shared<ElementTool>(type);
    tool->color = colorPicker->GetPickerValue(type, 0);
    tool->isRandom = tool->color == ColorPickerPanel::kRandomColor;
    tool->direction = directionPicker->GetPickerValue(type, Directions::Up);
    tool->size = sizePicker->GetPickerValue(type, ComplexElementType::Null);
    if (tool->size == ComplexElementType::Null) tool->size = piece.size;
    tool->health = countPicker->GetPickerValue(type, 0);
    // A count below 1 means that the picker made no choice: with 0 from it and a piece health of
    // 3, the tool gets 3.
    if (tool->health < 1) tool->health = piece.health;
    tool->layer = piece.layer;
    SelectTool(std::move(tool));
}

void ToolsController::Apply(const std::shared_ptr<CellConfigData>& cell) {
    const auto& tool = Models().tools.SelectTool();
    if (!tool) return;
    tool->Apply(*cell);
    if (auto layer = tool->PaintedLayer(); layer && !Models().layers.IsVisible(*layer))
        LayersController::ChangeLayer(*layer, true);
    lastApplyedTool_ = tool;
    lastModefiedCell_ = cell;
}

bool ToolsController::WasSameToolOnSameCellApplyed(const std::shared_ptr<CellConfigData>& cell) const {
    // Before the first stroke the held tool is null, and the first test answers false.
    return lastApplyedTool_ && lastApplyedTool_ == Models().tools.SelectTool() && lastModefiedCell_ == cell;
}
