#pragma once

#include <optional>

#include "effects/blockers/ShotsExplosionCommand.h"

// What the lights of the wreath do where they land; nothing without a point.

// A cell and the four beside it.
class XmasLightsCrossSmallExplosionCommand : public ShotsExplosionCommand {
public:
    explicit XmasLightsCrossSmallExplosionCommand(std::optional<Point> point) : point_(point) {}

protected:
    Routine Explode() override;

private:
    std::optional<Point> point_;
};

// A cell and the eight around it.
class XmasLightsAreaExplosionCommand : public ExplosionCommand {
public:
    explicit XmasLightsAreaExplosionCommand(std::optional<Point> point) : point_(point) {}

protected:
    Routine Explode() override;

private:
    std::optional<Point> point_;
};

// The row and the column of a cell.
class XmasLightsCrossBigExplosionCommand : public ShotsExplosionCommand {
public:
    explicit XmasLightsCrossBigExplosionCommand(std::optional<Point> point) : point_(point) {}

protected:
    Routine Explode() override;

private:
    static Routine ExplosionEffect(Point fromPoint);

    std::optional<Point> point_;
};
