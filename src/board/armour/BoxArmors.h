#pragma once

#include "board/armour/BlockerArmor.h"

// The last hit on a box sets off what is inside, and that takes the box away.
class BoxArmor : public BlockerArmor {
protected:
    bool LoseLastLayer(ElementType) override { return SetOff(); }
};

// Every hit knocks one donut out of the box, which counts as a destroyed piece.
class BoxWithDonutsArmor : public BoxArmor {
protected:
    void ShowExplosionAnimation() override;
};

class SurpriseBoxArmor : public BoxArmor {};
