#pragma once

// What a level asks for its stars.
struct ScoreConfigData {
    int baseScore = 15000;  // one star
    float threeStarsMultiplier = 2.5f;

    int GetTargetScore(int stars) const;  // 0 for any number but one to three

    static void Fields(auto& field, auto& score) {
        field("BS", score.baseScore);
        field("TSM", score.threeStarsMultiplier);
    }
};
