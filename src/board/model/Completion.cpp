#include "board/model/Completion.h"

#include <cmath>

#include "board/armour/CollectorSockMatchFilter.h"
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
    if (state != LocState::Play || !missed_) return;
    missed_ = false;
    CheckLater();
}

void Completion::CheckLater() {
    Loc().queue->AddIfNotRepeat(std::make_shared<::CheckCompletion>(), StepQueuePriority::Finalize);
}

bool Completion::GoalsMet() {
    constexpr float kAlmostNothing = 0.0001f;
    return std::abs(Loc().model->goals->Progress() - 1) < kAlmostNothing;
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
        missed_ = !offering_;
        return;
    }
    if (GoalsMet()) {
        level.CompletedMode();
        return;
    }
    if (!IsOver() || offering_ || CollectorSockMatchFilter::IsAnyFlying()) return;
    if (level.queue->IsBusyBefore(StepQueuePriority::Finalize)) return CheckLater();  // the board may still win
    if (GridMatchAnalizer::HasElementsForMatch(*level.grid)) {
        offering_ = true;
        level.Prelose();
    } else {
        level.Lose();
    }
}
