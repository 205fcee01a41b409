/*
 * Holds a fixed table of daily rewards and picks the entry for a day, starting over where the
 * table ends.
 */
#include "data/SmartDailyBonusConfig.h"

namespace {

using BonusDay = std::vector<SmartDailyBonusData>;

BonusDay DayWith(int unlimitedLivesMinutes, int diamonds) {
    return {{ItemType::LivesUnlimited, unlimitedLivesMinutes}, {ItemType::Diamonds, diamonds}};
}

const std::vector<std::vector<BonusDay>>& BonusItems() {
    // There is a single iteration, so each iteration number leads to these five days.
    static const std::vector<std::vector<BonusDay>> items = {
        {DayWith(30, 100), DayWith(30, 200), DayWith(45, 300), DayWith(45, 400), DayWith(60, 500)}};
    return items;
}

}  // namespace

Award SmartDailyBonusConfig::Streak() { return {.type = ItemType::Diamonds, .count = 1000, .source = "daily bonus"}; }

const std::vector<SmartDailyBonusData>& SmartDailyBonusConfig::GetBonusData(int iteration, int day) {
    const auto& days = BonusItems()[static_cast<size_t>(iteration) % BonusItems().size()];
    // Day 6 becomes 6 % 5 = 1, the second entry: 30 minutes of unlimited lives and 200 diamonds.
    return days[static_cast<size_t>(day) % days.size()];
}
