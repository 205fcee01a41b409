#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/base/Vec.h"
#include "engine/scene/Routine.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class LocationGrid;
class Location;

std::string NewExplosionId();

// The shapes of explosions: they send a bullet onto each cell, wave after wave, and push the pieces around it. Their
// actions are called at the end. All bullets of one id hit a piece once.
class ExplosionExtentions {
public:
    using Action = std::function<void()>;

    // A line both ways, of so many cells each with the first; 0, or as many as there can be: to the edge. A way that
    // meets an infection spreads it from there.
    static Routine DirectedExplosion(Location& loc, Point point, Point direction, ElementType originType,
                                     std::string uniqueId, uint32_t length, bool infected, Action onComplete = {});
    static Routine OneDirectedExplosion(Location& loc, Point point, Point direction, ElementType originType,
                                        uint32_t length, bool infected, Action onComplete = {},
                                        std::string uniqueId = {});
    static Routine OneShootExplosion(Location& loc, Point point, ElementType originType, bool infected,
                                     Action onComplete = {}, std::string uniqueId = {});
    // With its effect. Radius 1: two cells each way, radius 2: nearly four.
    static Routine AreaExplosion(Location& loc, Point point, int radius, bool infected, Action onComplete = {});

    static void AffectExplosionToNear(const LocationGrid& grid, Point point);  // pushes all around away from it
    static void AffectExplosionToPoint(const LocationGrid& grid, Point p, Vec2 direction);

    // The flight of a new bomb to its cell, from the counter of moves, or from a place in the world: so come those of
    // the win streak, in a trail of their own.
    static Routine CreateBoosterFromMove(const LocationGrid& grid, Point p, Action onComplete);
    static Routine CreateBoosterFromMove(const LocationGrid& grid, Vec2 from, Point p, Action onComplete);
};
