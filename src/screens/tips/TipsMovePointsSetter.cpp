/*
 * Limits the input of the pieces on the match layer to a step's cells, and lifts the limits again.
 * ReleaseGrid goes through the pieces of every layer and resets them without knowing which step
 * was set.
 */
#include "screens/tips/TipsMovePointsSetter.h"

#include "app/App.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/InputKinds.h"
#include "engine/scene/ComponentType.h"
#include "foundation/utils/ArrayUtil.h"
#include "rules/level/Location.h"
#include "screens/tips/OneElementalTip.h"

COMPONENT(TipsMovePointsSetter, Component);

void TipsMovePointsSetter::SetupMovePoints(const OneElementalTip& step, const std::vector<Point>& cells) {
    if (cells.empty()) return;
    for (const Ref<Element>& piece : App::Location()->grid->GetAllElementsOnLayer(Layer::Match)) {
        if (!piece->input) continue;
        EInput& input = *piece->input;
        input.isEnabled = ArrayUtil::Contains(cells, piece->point);
        // Pieces outside the cells are just disabled; their movePoints stay as they were.
        if (!input.isEnabled) continue;
        input.movePoints = cells;
        if (step.forbidDoubleTap && dynamic_cast<BombInput*>(&input)) input.doubleClickEnabled = false;
    }
}

void TipsMovePointsSetter::ReleaseGrid() {
    for (const Ref<Element>& piece : App::Location()->grid->GetAllElements()) {
        if (!piece->input) continue;
        EInput& input = *piece->input;
        input.isEnabled = true;
        input.movePoints.reset();
        // Double clicks are switched on again whether or not the step had forbidden them.
        if (dynamic_cast<BombInput*>(&input)) input.doubleClickEnabled = true;
    }
}
