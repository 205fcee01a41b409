#pragma once

#include <vector>

#include "foundation/types/Award.h"

// Nothing uses it yet.
class AwardsHelper {
public:
    // The same awards in the same order.
    static bool IsEqual(const std::vector<Award>& awards, const std::vector<Award>& checkAwards) {
        return awards == checkAwards;
    }
};
