#include "board/config/ScoreConfigData.h"

// In single precision throughout: another rounding would move the thresholds by a point.
int ScoreConfigData::GetTargetScore(int stars) const {
    float base = static_cast<float>(baseScore);
    switch (stars) {
        case 1:
            return baseScore;
        case 2:
            return static_cast<int>((threeStarsMultiplier + 1) * base * 0.5f);
        case 3:
            return static_cast<int>(threeStarsMultiplier * base);
        default:
            return 0;
    }
}
