#pragma once

#include <vector>

#include "board/turn/LocContext.h"
#include "engine/scene/Ref.h"
#include "foundation/types/Point.h"

class Element;
struct PalaceForMatch;

// Rearranges the simple pieces of the running level so that there is a move. It prepares one and deals the other pieces
// out at random, or else all of them. Made for one shuffle.
class Shuffler : public LocContext {
public:
    Shuffler();

    bool Shuffle();  // false when no arrangement has a move; then everything stands where it stood

private:
    using Pieces = std::vector<Ref<Element>>;

    std::vector<Pieces> FillSameColorsList() const;
    bool TryPrepareMove();
    bool TryApplyPattern(const PalaceForMatch& place, const Pieces& sameColor);
    bool MakeBadShuffle();
    // These pieces come to these cells, and all others to the rest by chance. True when the board can be played.
    bool TryArrangement(const Pieces& planned, const std::vector<Point>& plannedPoints);
    static void Arrange(const Pieces& pieces, const std::vector<Point>& points);

    Pieces pieces_;              // that can change places, in the order of the board
    std::vector<Point> points_;  // where they stood
};
