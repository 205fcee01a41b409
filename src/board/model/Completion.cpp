/*
 * Weighs goals against the remaining counter whenever a move ends. Goals are looked at first, so a
 * last move that meets them wins even with the counter at 0. A loss has to wait until moves,
 * flying pieces and queued steps are done. Flags carry a check over a pause and keep an open offer
 * from being made twice.
 */
#include "board/model/Completion.h"

#include <algorithm>
#include <cmath>

#include "board/armour/CollectorSockMatchFilter.h"
#include "board/armour/HeldPiece.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/level/Location.h"
#include "rules/match/GridMatchAnalizer.h"
#include "rules/turn/StepQueue.h"

void Completion::Initialize(ActiveData<int>& data, int valueMax, CompletionType completionType) {
    data_ = &data;
    valueMax_ = valueMax;
    completionType_ = completionType;
}

void Completion::OnAdd() {
    states_ += Loc().OnChangeState.Add(this, [this](LocState state) { OnChangeState(state); });
}

void Completion::OnChangeState(LocState state) {
    // Clearing the flag before queueing makes one missed check lead to one repeat.
    if (state != LocState::Play || !missed_) return;
    missed_ = false;
    CheckLater();
}

void Completion::CheckLater() {
    Loc().queue->AddIfNotRepeat(std::make_shared<::CheckCompletion>(), StepQueuePriority::Finalize);
}

bool Completion::GoalsMet() {
    constexpr float kAlmostNothing = 0.0001f;
    const auto& goals = Loc().model->goals;
    // Progress is a fraction, so 1 is compared with a tolerance: 0.99995 counts as met, 0.999
    // doesn't.
    return goals && std::abs(goals->Progress() - 1) < kAlmostNothing;
}

// Each of these has the level looked at again when it is over.
bool Completion::MayStillWin() const {
    return movesEnding_ > 0 || CollectorSockMatchFilter::IsAnyFlying() || HeldPiece::IsAnyoneFreed();
}

void Completion::OnCycleStart(bool success) {
    offering_ = false;
    if (success) ++movesEnding_;
}

void Completion::OnCycleEnd() {
    // Unsuccessful starts aren't counted, so an end without a counted start must not push this
    // below 0.
    movesEnding_ = std::max(0, movesEnding_ - 1);
    CheckCompletion();
}

void Completion::OnQuit() {
    LocState state = Loc().State();
    bool decided = state == LocState::CompletedMode || state == LocState::Win || state == LocState::Lose;
    if (!decided && GoalsMet()) Loc().FastComplete();
}

void Completion::CheckCompletion() {
    Location& level = Loc();
    if (!IsOver()) offering_ = false;
    if (level.State() != LocState::Play) {
        // With an offer open, the pause is the offer itself and needs no repeat.
        missed_ = !offering_;
        return;
    }
    if (GoalsMet()) {
        level.CompletedMode();
        return;
    }
    if (!IsOver() || offering_ || MayStillWin()) return;
    if (level.queue->IsBusyBefore(StepQueuePriority::Finalize)) return CheckLater();  // the board may still win
    // Going on is offered only if the board still has something to match; otherwise the level is
    // lost at once.
    if (GridMatchAnalizer::HasElementsForMatch(*level.grid)) {
        offering_ = true;
        level.Prelose();
    } else {
        level.Lose();
    }
}
