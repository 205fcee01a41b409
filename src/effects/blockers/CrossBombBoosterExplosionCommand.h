/*
 * Keeps the cell from which a cross bomb hits its row and column.
 */
#pragma once

#include "effects/blockers/ShotsExplosionCommand.h"

class CrossBombBoosterExplosionCommand : public ShotsExplosionCommand {
public:
    explicit CrossBombBoosterExplosionCommand(Point point) : point_(point) {}

protected:
    Routine Explode() override;

private:
    Point point_;
};
