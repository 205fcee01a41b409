#pragma once

#include "board/armour/BaseArmor.h"

// A light that the first hit of any kind turns on. It never leaves the board.
class TriggerArmor : public BaseArmor {
public:
    bool IsTriggered() const { return isTriggered_; }

    void OnAdd() override;
    void OnTake() override;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;
    bool ForceKill(ElementType origin) override;
    bool UndetectableKill(ElementType) override { return true; }

private:
    void Trigger(ElementType origin);
    void TurnOnSprite(int index);

    bool isTriggered_ = false;
};
