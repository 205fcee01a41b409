/*
 * Declares the area blast, whose source may be a bomb or a bare cell, so that Explode needs no
 * separate path for either.
 */
#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "effects/explosions/ExplosionSource.h"

// Clears everything around a bomb or a cell.
class AreaExplosionCommand : public ExplosionCommand {
public:
    AreaExplosionCommand(Ref<Element> bombElement, int radius) : source_(std::move(bombElement)), radius_(radius) {}
    AreaExplosionCommand(Point point, int radius) : source_(point), radius_(radius) {}

    void OnSetOff() override { source_.SetOff(); }

protected:
    Routine Explode() override;

private:
    ExplosionSource source_;
    int radius_;
};
