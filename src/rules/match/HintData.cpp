/*
 * Ranks possible swaps so that the better one can be picked; highlighted cells settle a tie.
 */
#include "rules/match/HintData.h"

int SwipeHintData::GetRank() const {
    constexpr int kBest = 100;
    if (hintType == HintType::BombBomb) return 2;
    if (hintType != HintType::Simple) return 0;
    if (hasLine5) return kBest;
    // At least 3 + 3 - 1 = 5, so a cross beats a line of four.
    if (hasCross) return maxCross;
    if (hasLine4) return 4;
    if (hasSquare) return 3;
    return hasLine3 ? 1 : -1;
}

bool SwipeHintData::IsBetterThan(const SwipeHintData& other) const {
    int rank = GetRank();
    int otherRank = other.GetRank();
    return rank != otherRank ? rank > otherRank : highlightPoints.size() > other.highlightPoints.size();
}
