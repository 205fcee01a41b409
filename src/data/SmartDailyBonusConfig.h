#pragma once

#include <vector>

#include "foundation/types/Award.h"

struct SmartDailyBonusData {
    ItemType bonusType;
    int bonusAmount;
};

// What the player gets for coming back day after day.
class SmartDailyBonusConfig {
public:
    static constexpr int DAYS_IN_ITERATION = 5;

    static Award Streak();  // for a whole iteration
    // Both count from 0 and go round.
    static const std::vector<SmartDailyBonusData>& GetBonusData(int iteration, int day);
};
