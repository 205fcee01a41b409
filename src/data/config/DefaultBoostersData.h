#pragma once

#include "engine/base/Json.h"
#include "foundation/types/BoosterType.h"

// How many of a booster a new player has.
struct DefaultBoostersData {
    explicit DefaultBoostersData(const Json& table);

    BoosterType boosterType;
    int defaultCount;
};
