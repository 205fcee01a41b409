/*
 * Turns a continue step into its bombs from a fixed table and lists a reward's filled slots in
 * order.
 */
#include "board/config/RewardsConfig.h"

#include <algorithm>

std::vector<ElementType> RewardsConfig::PrefailReward::ToList() const {
    std::vector<ElementType> rewards{reward1, reward2, reward3};
    std::erase(rewards, ElementType::Null);
    return rewards;
}

RewardsConfig::PrefailReward RewardsConfig::GetPrefailContinueReward(int continueStep) {
    static const std::vector<PrefailReward> rewards{
        {},
        {ElementType::AreaBomb},
        {ElementType::AreaBomb, ElementType::ColorBomb},
        {ElementType::AreaBomb, ElementType::ColorBomb, ElementType::RowBomb},
    };
    // Step 3 reads row 2, an area and a colour bomb. Steps below 1 give the empty first row, those
    // above 4 the last.
    return rewards[static_cast<size_t>(std::clamp(continueStep, 1, 4) - 1)];
}
