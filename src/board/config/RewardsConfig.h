#pragma once

#include <array>
#include <vector>

#include "foundation/types/ElementType.h"

// What going on after a failed level costs, and the bombs that come with it.
class RewardsConfig {
public:
    struct PrefailReward {
        // Null for an empty slot.
        ElementType reward1 = ElementType::Null;
        ElementType reward2 = ElementType::Null;
        ElementType reward3 = ElementType::Null;

        std::vector<ElementType> ToList() const;  // without the empty slots
    };

    // Diamonds for the first, second... continue of a level; the last price holds for all later ones.
    static constexpr std::array<int, 4> kMovesPrices{900, 1150, 1350, 1550};

    static PrefailReward GetPrefailContinueReward(int continueStep);  // counted from 1
};
