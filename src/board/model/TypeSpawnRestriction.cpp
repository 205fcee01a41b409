/*
 * Turns the moves since a type last came in into a weight, and counts down its total as its pieces
 * spawn.
 */
#include "board/model/TypeSpawnRestriction.h"

float TypeSpawnRestriction::Probability() const {
    constexpr float kGrowth = 2;  // MAGIC_CONST
    constexpr float kMaxProbability = 999999;
    int min = config.minMoves;
    int max = config.maxMoves;
    bool limited = (max > 0 || min > 0) && max >= min;
    if (!limited) return 1;
    if (currentMoves < min) return 0;
    if (currentMoves >= max) return kMaxProbability;
    auto from = static_cast<float>(min) - 1;
    // With limits 2 and 5, 2 moves give 1 + 2 * 1 / 4 = 1.5 and 4 moves give 2.5. Here max exceeds
    // min, so the divisor is at least 2.
    return 1 + kGrowth * (static_cast<float>(currentMoves) - from) / (static_cast<float>(max) - from);
}

void TypeSpawnRestriction::Reset() {
    currentMoves = 0;
    total = config.total;
}

void TypeSpawnRestriction::OnElementSpawned() {
    currentMoves = 0;
    if (HasTotal()) --total;
}
