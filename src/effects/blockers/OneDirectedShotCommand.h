#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Directioner;

// The shot of a shooter: along a line, to the edge of the board. When it runs, the shooter may be gone.
class OneDirectedShotCommand : public ExplosionCommand {
public:
    explicit OneDirectedShotCommand(Ref<Directioner> directioner);

protected:
    Routine Explode() override;

    Point start_;

private:
    Point direction_;
    ElementType shooter_;
};
