/*
 * Darkens the board while a booster that swaps two neighbours waits for its target, and relights
 * the cells that matter once one is chosen. Waking fetches the shadow maker and the level's grid
 * and subscribes to the board's cell selector; showing draws an unbroken shadow, and each
 * selection redraws it. The active flag, set between the beginning of showing and of hiding,
 * decides whether a selection counts.
 */
#include "screens/boosters/SwapBoosterDialog.h"

#include <vector>

#include "app/App.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/TestExtentions.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "rules/level/Location.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsShadowMaker.h"

COMPONENT(SwapBoosterDialog, UseBoosterDialog).Needs("container", &SwapBoosterDialog::container);

void SwapBoosterDialog::OnWake() {
    shadow_ = Get<TipsShadowMaker>();
    const Location& level = *App::Location();
    locGrid_ = level.grid;
    selection_ += level.view->selectorView->OnSelect.Add(this, [this](Point point) { OnCellSelect(point); });
}

void SwapBoosterDialog::OnShowBegin() {
    UseBoosterDialog::OnShowBegin();
    shadow_->InitShadowMaker(*container, Place().LocalScale());
    shadow_->CreateShadow({});
    active_ = true;
}

void SwapBoosterDialog::OnHideBegin() {
    UseBoosterDialog::OnHideBegin();
    active_ = false;
    selection_.End();
}

// From now on the shadow lies over the board, with a hole for the chosen piece and those that it can be swapped with.
void SwapBoosterDialog::OnCellSelect(Point point) {
    // The subscription exists since waking, so a cell may be reported before the dialog shows.
    if (!active_) return;
    Canvas()->SetOrder(SortingHelper::GetSortingOrder(Layer::Blocker, 1));
    OneElementalTip step;
    step.ablePoints.push_back(point);
    for (Point direction : DirectionsConfig::kDirections) {
        Point neighbour = point + direction;
        // At the board's edge a neighbour may not exist, so that is tested before asking about a
        // swipe.
        if (locGrid_->Exist(neighbour) && TestExtentions::CanSwipe(*locGrid_, point, neighbour))
            step.ablePoints.push_back(neighbour);
    }
    // Loops over a copy of the children, since destroying a piece may change the container's own
    // list.
    for (SceneObject* piece : std::vector(container->Children())) piece->Destroy();
    shadow_->CreateShadow(step);
}
