#pragma once

#include <string>

#include "engine/base/Date.h"
#include "engine/base/Json.h"

// A product that is cheaper for some time.
struct IAPSaleData {
    explicit IAPSaleData(const Json& table);

    std::string product;
    Date startDate;  // UTC, as the next one
    Date endDate;
    float oldPrice;
    float newPrice;
    float discount;
    bool allUsers;   // also those who have paid before
    int minVersion;  // of the game
    int minLevel;
};
