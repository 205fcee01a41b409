#pragma once

#include <memory>

#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

class LocationGrid;

// Where pieces fall from each cell of the running board.
class GravityController {
public:
    GravityController(std::shared_ptr<LocationGrid> grid, GravityDirection defaultGravity)
        : grid_(std::move(grid)), defaultGravity_(defaultGravity) {}

    // Down for a number that no direction has: level files may hold any.
    static constexpr Point GetGravity(GravityDirection direction) {
        switch (direction) {
            case GravityDirection::Up:
                return {0, 1};
            case GravityDirection::Left:
                return {-1, 0};
            case GravityDirection::Right:
                return {1, 0};
            default:
                return {0, -1};
        }
    }

    GravityDirection GetGravityDirection(Point p) const;
    Point operator[](Point p) const { return GetGravity(GetGravityDirection(p)); }  // the step of the fall

    Point Default() const { return GetGravity(defaultGravity_); }
    GravityDirection DefaultGravityDirrection() const { return defaultGravity_; }

private:
    std::shared_ptr<LocationGrid> grid_;
    GravityDirection defaultGravity_;
};
