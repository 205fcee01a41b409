#pragma once

#include <algorithm>

#include "foundation/types/Layer.h"

// The drawing order of everything on the board: each layer has a band, and neighbouring bands overlap.
class SortingHelper {
public:
    static constexpr int MIN_OFFSET = -4;
    static constexpr int MAX_OFFSET = 4;

    static constexpr int GetSortingOrder(Layer layer, int offset = 0) {
        return static_cast<int>(layer) * 5 + std::clamp(offset, MIN_OFFSET, MAX_OFFSET);
    }
};
