#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Element;

// A bomb that clears everything around it.
class AreaExplosionCommand : public ExplosionCommand {
public:
    AreaExplosionCommand(Ref<Element> bombElement, int radius)
        : bombElement_(std::move(bombElement)), radius_(radius) {}

protected:
    Routine Explode() override;

private:
    Ref<Element> bombElement_;
    int radius_;
};
