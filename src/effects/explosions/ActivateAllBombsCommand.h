#pragma once

#include <memory>
#include <vector>

#include "effects/explosions/ExplosionCommand.h"
#include "foundation/types/ElementType.h"

// Sets off bombs that a won level has left, a few at a time, the strongest first.
class ActivateAllBombsCommand : public ExplosionCommand {
public:
    static constexpr size_t MaxExplosionsCount = 5;

protected:
    Routine Explode() override;

private:
    static std::vector<std::shared_ptr<ICommand>> GetBombExplossions();
    static int GetBombPriority(ElementType bomb);  // lower first
};
