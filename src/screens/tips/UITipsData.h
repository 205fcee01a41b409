#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

// Places on the screen are named by the letters "T", "B", "L" and "R"; none is outside the screen.
struct UITipsStepData {
    std::string tipText;                         // a key of the texts
    std::optional<std::string> tipElementKey;    // of the UITippedElement that the player is to use
    std::vector<std::string> brightElementKeys;  // these stay bright beside it
    bool ignoreTipArrow = false;
    bool canTapToContinue = false;
    float autoHideDelay = 0;  // seconds; 0: the step waits for the player
    std::optional<std::string> textPosition;
    float textOffset = 0;
    std::optional<std::string> skipPosition;
    std::optional<std::string> tapToContinuePosition;
};

// A tutorial over screens and dialogs: see UITipsDialog.
struct UITipsData {
    std::optional<std::string> tipsType;
    bool canSkip = false;
    std::string figureAnimationName;  // empty: the lark stays as it is when the dialog closes
    std::string figurePivot;
    bool isBesideDialog = false;  // in wide windows lark and text stand on the left of a dialog, wherever they belong
    std::vector<UITipsStepData> steps;
};
