/*
 * Holds a leaderboard tutorial as plain data: its steps in order, each with its text, its elements
 * and the ways to go on.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

struct LeaderboardTipsElementData {
    bool isMain = false;  // using it ends the step
    std::string tipElementKey;
};

struct LeaderboardTipsStepData {
    std::vector<LeaderboardTipsElementData> elements;
    std::string tipText;
    bool canTapToContinue = false;
    // In seconds. Above 0 the step goes on by itself, and the hand isn't shown.
    float autoHideDelay = 0;
    std::optional<std::string> textPosition;
    std::optional<std::string> skipPosition;
    std::optional<std::string> tapToContinuePosition;
};

// As UITipsData, with several elements a step.
struct LeaderboardTipsData {
    std::optional<std::string> tipsType;
    bool canSkip = false;
    std::vector<LeaderboardTipsStepData> steps;
};
