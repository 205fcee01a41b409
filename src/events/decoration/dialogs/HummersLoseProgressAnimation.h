#pragma once

#include "events/decoration/dialogs/HummersProgress.h"

// What the chest would miss when the level is lost: a second bar grows out of the first.
class HummersLoseProgressAnimation : public HummersProgress {
public:
    Ref<Slider> loseProgress;

    void SetHummersData(int currentHummers, int loseHummers, int maxHummers, std::function<void()> onEnd);

private:
    Routine ShowLoss(int current, int lose, std::function<void()> onEnd);
};
