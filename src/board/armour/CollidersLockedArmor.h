#pragma once

#include "board/armour/CoveredArmor.h"

// Snow leaves at once with its last layer. Where a match removes it, it names itself as the origin.
class CollidersLockedArmor : public CoveredArmor {
protected:
    void OnUncovered() override { Unlock(); }

    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool ForceKill(ElementType origin) override;

private:
    ElementType Named(ElementType origin) const;
};
