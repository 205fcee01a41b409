#pragma once

#include "rules/boosters/BaseBoosterCommand.h"

// One hit on one cell, at the mark "hummer_hit" of its animation; without that, at the end.
class HummerBoosterCommand : public BaseBoosterCommand {
public:
    HummerBoosterCommand(Point point, CompleteAction onCompleteAction)
        : BaseBoosterCommand(point, BoosterType::HummerBooster, std::move(onCompleteAction)) {}

    Routine Execute() override;

private:
    void HitElement();

    bool elementHitted_ = false;
};
