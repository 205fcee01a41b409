#pragma once

#include <optional>
#include <string>

#include "foundation/types/ItemType.h"

// One reward to grant.
struct Award {
    ItemType type = ItemType::Diamonds;
    int count = 0;
    std::optional<std::string> localizedCount;  // as the player reads it
    bool realPurchase = false;
    std::optional<std::string> source;  // the feature that grants it

    // The same reward, whoever grants it.
    bool operator==(const Award& other) const {
        return type == other.type && count == other.count && localizedCount == other.localizedCount;
    }

    static void Fields(auto& field, auto& award) {
        field("Type", award.type);
        field("Count", award.count);
        field("LocalizedCount", award.localizedCount);
        field("RealPurchase", award.realPurchase);
        field("Source", award.source);
    }
};
