/*
 * Asks on each frame whether a hint is needed, and starts or ends one to match. TryHint looks for
 * a swipe, then for a tap, and runs ShowHint, which waits, lights up cells and moves the two
 * pieces. HideHint stops that routine and undoes what it showed through completeActions_.
 * ShowSpecHint takes the same path with a given move, and manualHintActive_ then keeps OnFrame
 * from hiding it.
 */
#include "rules/level/HintController.h"

#include <optional>

#include "app/App.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "effects/field/HintCellView.h"
#include "effects/view/ViewGroup.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/StepQueue.h"

namespace {

constexpr const char* kHintCellTemplate = "Prefabs/Elements/CellHint";

LocalSaveFloat& HintDelay() { return App::SaveData().hintTime; }

}  // namespace

bool HintController::GetHintEnabled() { return HintDelay().Value() > 0; }

void HintController::SetHintEnabled(bool enabled) {
    HintDelay().SetValue(enabled ? AppConfig::DEF_HINT_TIME : HintTimeOff);
    if (!enabled) ETweener::KillHintTweeners();
}

void HintController::OnFrame() {
    bool needed = HintNeeded();
    if (hintIsShowing_ && !needed)
        HideHint();
    else if (!hintIsShowing_ && needed)
        TryHint();
}

bool HintController::HintNeeded() const {
    bool wanted = Loc().State() == LocState::Play && !Loc().queue->IsQueueBusy() && !hintIsLocked && GetHintEnabled();
    return wanted || manualHintActive_;
}

void HintController::TryHint() {
    float pause = HintDelay().Value();
    if (Loc().State() != LocState::Play || pause <= 0) return;
    std::optional<BaseHintData> hint = Loc().core->FindSwipeHint();
    if (!hint) hint = Loc().core->FindTapHint();
    if (!hint) return;
    HideHint();
    Start(ShowHint(std::move(*hint), pause));
}

Routine HintController::ShowHint(BaseHintData data, float pause) {
    // Set before the pause, not after it: otherwise OnFrame would call TryHint again during the
    // wait, whose HideHint stops this routine, and the pause would never run out.
    hintIsShowing_ = true;
    co_yield Seconds{pause};

    auto view = Loc().view;
    // Views from earlier hints are used again and only the shortfall is fetched: with 3 there and
    // 5 points, 2 are added. If the pool gives none, the loop below shows as many cells as there
    // are views.
    while (view->hintViews.size() < data.highlightPoints.size()) {
        HintCellView* cell = GetCellHint();
        if (!cell) break;
        view->hintViews.emplace_back(cell);
    }
    if (data.wrongElement && data.correctElement) {
        Point wrong = data.wrongElement->point;
        Point correct = data.correctElement->point;
        // The two offsets are opposite, each pointing to the other's cell: with wrong at (2, 3)
        // and correct at (2, 4), the correct piece gets (0, -1) and the wrong one (0, 1).
        data.correctElement->tweener->AnimateHint(wrong - correct, true);
        data.wrongElement->tweener->AnimateHint(correct - wrong, false);
    }
    for (size_t i = 0; i < data.highlightPoints.size() && i < view->hintViews.size(); ++i)
        view->hintViews[i]->Show(data.highlightPoints[i], data.highlightPoints);
    // Registered only after the pause, so a hint hidden while still waiting has no cells to clear.
    completeActions_.push_back([view] {
        for (const auto& cell : view->hintViews)
            if (cell) cell->Hide();
    });
}

HintCellView* HintController::GetCellHint() {
    return Loc().view->elementsPool->GetObject<HintCellView>(kHintCellTemplate);
}

void HintController::HideHint() {
    if (isDestroyed) return;
    hintIsShowing_ = false;
    StopRoutines();
    // The list is emptied before its actions run, so each runs once however often HideHint is
    // called.
    for (const auto& action : std::exchange(completeActions_, {})) action();
    ETweener::KillHintTweeners();
}

void HintController::ShowSpecHint(const SwipeHintData& hint) {
    HideHint();
    if (hint.highlightPoints.empty()) return;
    manualHintActive_ = true;
    Start(ShowHint(hint, HintDelay().Value()));
}

void HintController::HideSpecHint() {
    manualHintActive_ = false;
    HideHint();
}

void HintController::SkipHint() {
    HideSpecHint();
    OnHintSkipped.Raise();
}

void HintController::OnCycleStart(bool success) {
    // A move without success leaves a chosen hint standing.
    if (success) HideSpecHint();
}

void HintController::OnEndPlay() { HideHint(); }
