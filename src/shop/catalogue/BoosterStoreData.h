/*
 * Keeps one shared item per booster type, to be looked up by that type, and beside them packs that
 * bundle several items.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "foundation/types/BoosterType.h"
#include "shop/items/ItemTransaction.h"

// A pack is itself an ItemTransaction, so it has a price and a count of its own beside those of
// its items.
struct PackData : ItemTransaction {
    std::vector<std::shared_ptr<ItemTransaction>> items;
};

// What single boosters cost in diamonds.
class BoosterStoreData {
public:
    BoosterStoreData();

    OrderedMap<BoosterType, std::shared_ptr<ItemTransaction>> Items;
    std::vector<PackData> Packs;

    std::shared_ptr<ItemTransaction> GetItemByBoosterType(BoosterType type) const;  // none: it isn't sold
};
