#pragma once

#include "board/armour/BaseArmor.h"

// No hit counts; only a forced removal takes the piece away.
class CommonArmor : public BaseArmor {
protected:
    bool Dirrect(ElementType, std::optional<Point>) override { return false; }
    bool Wave(ElementType, std::optional<Point>) override { return false; }
};

class ForceArmor : public CommonArmor {};   // of forms, which leave when they react
class StaticArmor : public CommonArmor {};  // of what is collected from the back of the board

// Not even that: the piece belongs to the board itself.
class PassiveArmor : public CommonArmor {
protected:
    bool ForceKill(ElementType) override { return false; }
    bool UndetectableKill(ElementType) override { return false; }
};
