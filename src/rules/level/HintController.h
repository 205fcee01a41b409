#pragma once

#include <functional>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"
#include "rules/match/HintData.h"

class HintCellView;

// Shows a possible move to a player who waits, or one that a tutorial has chosen.
class HintController : public LocController {
public:
    static constexpr float HintTimeOff = -1;

    Event<> OnHintSkipped;
    bool hintIsLocked = false;  // by a tip: no hint comes by itself

    // The player's choice, kept with the save.
    static bool GetHintEnabled();
    static void SetHintEnabled(bool enabled);
    void SetHintIsLocked(bool locked) { hintIsLocked = locked; }

    void TryHint();
    void HideHint();
    bool HintNeeded() const;

    // Stays until a move is made, or somebody takes it away.
    void ShowSpecHint(const SwipeHintData& hint);
    void HideSpecHint();
    void SkipHint();

    void OnEndPlay() override;
    void OnCycleStart(bool success) override;

protected:
    void OnFrame() override;

private:
    Routine ShowHint(BaseHintData data, float pause);
    HintCellView* GetCellHint();

    std::vector<std::function<void()>> completeActions_;
    bool hintIsShowing_ = false;
    bool manualHintActive_ = false;
};
