/*
 * Hands out a level's steps in order, each wrapped in a command, and remembers the one shown last.
 */
#include "screens/tips/TipsData.h"

#include <algorithm>

#include "screens/tips/OneElementalTip.h"
#include "screens/tips/ShowTipCommand.h"

std::shared_ptr<OneElementalTip> TipsData::GetElemtalTip(int playerTurns) {
    auto next = std::ranges::find_if(
        tipsList, [&](const auto& step) { return step->moveNum == playerTurns && step->index == lastIndex; });
    if (next == tipsList.end()) return nullptr;
    ++lastIndex;
    return *next;
}

std::shared_ptr<ICommand> TipsData::NextStep(int movesSpent) {
    shown_ = GetElemtalTip(movesSpent);
    // Nothing is shown then, so DisabledHints answers false.
    if (!shown_) return nullptr;
    if (IsTipEnded()) shown_->lastTipStep = true;
    return std::make_shared<ShowTipCommand>(shown_);
}

bool TipsData::DisabledHints() const { return shown_ && shown_->disabledHints; }
