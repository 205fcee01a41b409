#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"
#include "foundation/types/Point.h"

class ConfiguredDragonBonesAnimation;
class Element;

// An emptied box jumps off the board and frees all its cells.
class BoxWithDonutsExplosionCommand : public ExplosionCommand {
public:
    explicit BoxWithDonutsExplosionCommand(Ref<Element> element) : element_(std::move(element)) {}

protected:
    Routine Explode() override;

private:
    static void FreeCells(Point corner, Point size);
    static Routine JumpOff(Ref<ConfiguredDragonBonesAnimation> box);

    Ref<Element> element_;
};
