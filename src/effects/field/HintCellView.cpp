/*
 * Shows the outline of a hint around one cell by looping the effects on the parts that Refresh
 * switches on. The effects are gathered once on waking and are then switched off until Show is
 * called.
 */
#include "effects/field/HintCellView.h"

#include <algorithm>

#include "effects/animation/ElementAnimation.h"
#include "effects/view/SortingHelper.h"
#include "engine/scene/ComponentType.h"

COMPONENT(HintCellView, CellWithOuterEdgesBase);

void HintCellView::OnWake() {
    for (ElementAnimation* animation : Object().GetAllInChildren<ElementAnimation>(Search::All))
        animationsList_.emplace_back(animation);
    StopAll();
}

void HintCellView::OnStart() {
    for (const auto& animation : animationsList_)
        animation->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match, -1));
}

void HintCellView::StopAll() {
    for (const auto& animation : animationsList_) {
        // StopAll also runs on destruction, when an effect may be gone before this object.
        if (!animation || !animation->Object().Active()) continue;
        animation->StopAnimation();
        animation->Object().SetActive(false);
    }
}

void HintCellView::Show(Point pos, std::vector<Point> hintCells) {
    hintCells_ = std::move(hintCells);
    point = pos;
    Place().SetLocalPosition(pos.ToVector());
    // Must come before Refresh, as it switches effects off and would undo what Refresh shows.
    // Refresh in turn needs the point and the hint's cells set above.
    StopAll();
    Refresh();
    for (const auto& animation : animationsList_)
        if (animation->On()) animation->PlayLoop(false);
}

bool HintCellView::Test(Point testPoint) { return std::ranges::find(hintCells_, testPoint) != hintCells_.end(); }
