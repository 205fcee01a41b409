#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Directioner;

// The shot of a spin shooter: along a line, to the edge of the board.
class SpinShooterShotCommand : public ExplosionCommand {
public:
    explicit SpinShooterShotCommand(Ref<Directioner> directioner) : directioner_(std::move(directioner)) {
        pauseOnFinish_ = false;
    }

protected:
    Routine Explode() override;

private:
    Ref<Directioner> directioner_;
};
