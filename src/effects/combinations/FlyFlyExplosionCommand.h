/*
 * Declares the command for a pair of fly bombs, which keeps hold of the parts it launches so that
 * it can wait for their take-off.
 */
#pragma once

#include <memory>
#include <vector>

#include "effects/combinations/TwoBombsExplosionCommand.h"

class FlyPartExplosionCommand;

// Two fly bombs: three of them take off.
class FlyFlyExplosionCommand : public TwoBombsExplosionCommand {
protected:
    Routine Explode() override;
    void OnFlyHit() override;

private:
    void OnMatchAnimComplete();
    bool AllTookOff() const;

    std::vector<std::shared_ptr<FlyPartExplosionCommand>> explosions_;
    bool aroundHit_ = false;
    bool matchAnimFinished_ = false;
};
