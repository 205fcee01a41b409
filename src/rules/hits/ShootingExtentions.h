#pragma once

#include <optional>

#include "board/armour/HitType.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;
class LocationGrid;

// Hits on cells of the running level's board. They go through the pieces that lie there, from the top down, until one
// shields the others.
class ShootingExtentions {
public:
    // `useRealPosition`: the piece that is seen there, not the one that is falling to that cell.
    static void Hit(const LocationGrid& grid, Point applyPoint, ElementType originType, HitType type,
                    bool infected = false, std::optional<Point> originPos = {}, bool useRealPosition = false);
    // Also a wave to the four neighbours, unless something holds the cell's piece.
    static void AreaHit(const LocationGrid& grid, Point point, ElementType cellHitOriginType,
                        ElementType neighboursCellHitOriginType, std::optional<Point> originPos, bool infected);
    static Element* GetElementLocatedAt(const LocationGrid& grid, Point point);
};
