#pragma once

#include <cstdint>

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class DirectedBomb;

// A bomb that clears its row or column.
class DirectedExplosionCommand : public ExplosionCommand {
public:
    static constexpr uint32_t kToTheEdge = 4294967295u;

    DirectedExplosionCommand(Ref<DirectedBomb> element, uint32_t length)
        : element_(std::move(element)), length_(length) {}

protected:
    Routine Explode() override;

private:
    Ref<DirectedBomb> element_;
    uint32_t length_;  // cells on each side, with its own
};
