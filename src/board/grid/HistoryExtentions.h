#pragma once

#include <vector>

#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;
class Location;
class LocationGrid;

// One piece as it was.
struct HistoryElement {
    ElementType type;
    Point point;
    int maxHp = 0;
    int hp = 0;
    int color = 0;
};

// The pieces of a board at one time.
struct HistoryLocation {
    std::vector<HistoryElement> grid;
};

// Keeps the lower layers of the running level's board, up to the pieces that are matched, and brings them back. Covers,
// holes and gravity stay as they are.
class HistoryExtentions {
public:
    static HistoryLocation Save(const Location& loc);
    static std::vector<HistoryElement> Save(const LocationGrid& grid);
    static HistoryElement Save(const Element& element);

    // What stands there now is killed, which counts for nothing.
    static void Read(Location& loc, const HistoryLocation& history);

private:
    static void ClearBoard(const LocationGrid& grid);
    static void Read(Location& loc, const HistoryElement& saved);
};
