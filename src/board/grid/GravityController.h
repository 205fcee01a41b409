#pragma once

#include <array>
#include <memory>

#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

class LocationGrid;

// Where pieces fall from each cell of the running board.
class GravityController {
public:
    GravityController(std::shared_ptr<LocationGrid> grid, GravityDirection defaultGravity)
        : grid_(std::move(grid)), defaultGravity_(defaultGravity) {}

    static constexpr Point GetGravity(GravityDirection direction) {
        constexpr std::array<Point, 4> kSteps{{{0, -1}, {0, 1}, {-1, 0}, {1, 0}}};
        return kSteps[static_cast<size_t>(direction)];
    }

    GravityDirection GetGravityDirection(Point p) const;
    Point operator[](Point p) const { return GetGravity(GetGravityDirection(p)); }  // the step of the fall

    Point Default() const { return GetGravity(defaultGravity_); }
    GravityDirection DefaultGravityDirrection() const { return defaultGravity_; }

private:
    std::shared_ptr<LocationGrid> grid_;
    GravityDirection defaultGravity_;
};
