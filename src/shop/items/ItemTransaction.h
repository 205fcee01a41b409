#pragma once

#include <optional>
#include <string>

#include "foundation/types/ActiveData.h"
#include "foundation/types/ItemType.h"

// An item that is given or sold, so many at a time.
struct ItemTransaction {
    ItemType itemType = ItemType::Diamonds;
    ActiveData<int> count;
    ActiveData<int> price;  // of one, in diamonds
    bool logGot = true;     // granting it is written down as income; off where the feature does that itself
    std::string name;
    std::string specialName;            // key of a text in place of the item's own name
    std::string description;            // key of a text
    std::optional<std::string> source;  // the feature that gives it

    int FullPrice() const { return price.Value() * count.Value(); }
};
