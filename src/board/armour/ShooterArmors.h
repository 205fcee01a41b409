#pragma once

#include "board/armour/BaseArmor.h"

// Fires at the first hit and is gone.
class BaseShooterArmor : public BaseArmor {
protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType, std::optional<Point>) override { return true; }
    bool ForceKill(ElementType origin) override;
};

// Fires at every hit, also at matches beside it, until its hit points are used up.
class StaticShooterArmor : public BaseShooterArmor {
protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;
    bool ForceKill(ElementType origin) override;

private:
    void AddShotOnHit(ElementType origin);
};
