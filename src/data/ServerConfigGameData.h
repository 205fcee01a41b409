#pragma once

#include "engine/base/OrderedMap.h"
#include "foundation/types/BoosterType.h"

// What the server can change about the game's content. So far the built-in values.
class ServerConfigGameData {
public:
    int DefaultBoosterCount(BoosterType type) const;  // what a new player has

private:
    OrderedMap<BoosterType, int> defaultBoostersCount_ = {
        {BoosterType::HummerBooster, 3},
        {BoosterType::CrossBombBooster, 3},
        {BoosterType::SwapBooster, 3},
        {BoosterType::HorizontalBomb, 3},
        {BoosterType::VerticalBomb, 3},
        {BoosterType::AreaPlusLinePrelevelBooster, 3},
        {BoosterType::FlyPlusLinePrelevelBooster, 3},
        {BoosterType::ColorPrelevelBooster, 3},
    };
};
