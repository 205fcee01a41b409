#pragma once

#include "effects/combinations/TwoBombsExplosionCommand.h"

// Two colour bombs: everything on the board is hit.
class ColorColorExplosionCommand : public TwoBombsExplosionCommand {
protected:
    Routine Explode() override;

private:
    Routine HitTargets();
    void SendParticle(Point target, std::function<void()> arrived);

    bool animComplete_ = false;
};
