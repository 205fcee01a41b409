#pragma once

#include <cstdint>

#include "foundation/types/ElementType.h"

// The points of everything that a player does on the board. 0 for what isn't listed.
class ScoringConfig {
public:
    static constexpr int kSecondAreaExplosionScore = 300;
    static constexpr int kSuperModeCreateScore = 2000;
    static constexpr int kFastCompleteBombScore = 500;

    static int GetMatchScore(uint8_t count) { return count * (25 * count + 25); }
    static int GetDestroyScore(ElementType type);
    // `health` is what the piece has left after the hit.
    static int GetHitScore(ElementType type, int health);
    static int GetMatchHitScore(ElementType type, int health);
    static int GetDropDownScore(int steps);  // the longer it stayed on the board, the less
};
