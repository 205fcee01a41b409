#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "foundation/types/Point.h"

// One step of a level's tutorial. The defaults are those of a step that code makes; a step of a file has what
// TipsXMLHelper says.
struct OneElementalTip {
    int index = 0;    // its place among the level's steps
    int moveNum = 0;  // moves that the player has made by then
    std::string tipText;

    std::vector<Point> ablePoints;    // cells that stay bright; hands that tap point at the first
    std::vector<Point> movingPoints;  // the swipe that is asked for, from the first to the second
    std::vector<Point> hintPoints;    // light up; without any the whole board answers the player
    bool shouldShadow = false;
    int specialShadow = 0;  // what stays bright left of the board: a goal from 1 to 3, 4 all goals, 5 the moves
    bool disabledHints = false;
    bool forbidDoubleTap = false;
    bool enableTapping = false;  // a tap anywhere ends the step
    int tapOffset = 0;

    int boosterId = 0;        // a BoosterType; negative: none
    bool useBooster = false;  // it is chosen already, and the player uses it; else the player is to choose it

    bool useGrid = false;  // the text stands at a row of the board, else at a height of the screen
    int gridYPos = 0;
    int posYOffest = 0;
    std::string tipsTextPivot;  // "B": above that place

    std::optional<std::string> skipPos;  // a corner, such as "TL"; none: the step can't be skipped
    std::string figureAnimationName;     // empty: the lark stays when the step ends
    std::string figurePivot;

    bool handDoubleTap = false;
    bool handVertFlipped = false;
    bool handHoriFlipped = false;

    bool lastTipStep = false;  // of its level

    // The cells that the player may move, as the hint shows them; none for a step that leaves the board alone.
    std::vector<Point> MovingOrHintPoints() const;
};
