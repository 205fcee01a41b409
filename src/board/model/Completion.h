#pragma once

#include "board/config/GoalsConfigData.h"
#include "board/turn/LocController.h"
#include "engine/scene/Event.h"
#include "foundation/types/ActiveData.h"

enum class LocState;

// Decides after each move whether the level is won, goes on, or is lost.
class Completion : public LocController {
public:
    // The counter of the level's progress that limits it.
    void Initialize(ActiveData<int>& data, int valueMax, CompletionType completionType);

    ActiveData<int>& Data() const { return *data_; }
    int ValueMax() const { return valueMax_; }
    CompletionType Type() const { return completionType_; }
    bool IsOver() const { return data_->Value() <= 0; }

    // Only while the level plays. A check that finds it held by a dialog or a booster is made again when play goes on.
    void CheckCompletion();
    void OnCycleStart(bool success) override;
    void OnCycleEnd() override;
    void OnAdd() override;
    void OnQuit() override;  // a level whose goals are met is won, also while the last move still goes on

    static bool GoalsMet();  // of the running level

private:
    bool MayStillWin() const;
    void OnChangeState(LocState state);
    static void CheckLater();  // when all else is done

    ActiveData<int>* data_ = nullptr;
    int valueMax_ = 0;
    CompletionType completionType_ = CompletionType::TurnBased;
    bool missed_ = false;
    bool offering_ = false;  // to go on: nothing is decided until the moves have come
    int movesEnding_ = 0;    // what spreads at the end of these may take the last piece that is missing
    Subscriptions states_;
};
