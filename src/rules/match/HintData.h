#pragma once

#include <vector>

#include "engine/scene/Ref.h"
#include "foundation/types/Point.h"

class Element;

enum class HintType {
    Simple = 0,       // makes a match
    Bomb = 1,         // a tap
    BombBomb = 2,     // swaps two bombs with each other
    ColorSimple = 3,  // swaps a colour bomb with a colour
    Manual = 4,       // chosen by a tutorial
};

// A move that the player could make, as it is shown.
struct BaseHintData {
    HintType hintType = HintType::Simple;
    Ref<Element> wrongElement;    // makes room for the correct one; none for a tap
    Ref<Element> correctElement;  // completes the match
    std::vector<Point> highlightPoints;
};

struct SwipeHintData : BaseHintData {
    bool hasLine3 = false;
    bool hasSquare = false;
    bool hasLine4 = false;
    bool hasCross = false;
    bool hasLine5 = false;
    int maxCross = 0;  // the cells of the largest cross

    int GetRank() const;
    bool IsBetterThan(const SwipeHintData& other) const;
};

struct TapHintData : BaseHintData {
    explicit TapHintData(Point point) : BaseHintData{HintType::Bomb, {}, {}, {point}} {}
};
