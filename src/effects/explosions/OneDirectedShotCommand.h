#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Directioner;

// The shot of a static spin shooter: along a line, to the edge of the board.
class OneDirectedShotCommand : public ExplosionCommand {
public:
    explicit OneDirectedShotCommand(Ref<Directioner> directioner) : directioner_(std::move(directioner)) {}

protected:
    Routine Explode() override;

private:
    Ref<Directioner> directioner_;
};
