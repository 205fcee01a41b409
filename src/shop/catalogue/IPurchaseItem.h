#pragma once

#include <functional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "foundation/types/ItemType.h"
#include "shop/catalogue/StorePurchaseType.h"

// What the store controller sells and grants.
class IPurchaseItem {
public:
    using Getters = OrderedMap<ItemType, std::function<int()>>;

    virtual ~IPurchaseItem() = default;

    virtual const std::string& StoreId() const = 0;  // by which the purchase service knows it
    virtual double DefaultPriceString() const = 0;   // in dollars
    virtual const OrderedMap<ItemType, int>& Items() const = 0;
    virtual const Getters& ItemsGetters() const = 0;  // granted besides, as many as there are when it is bought
    virtual StorePurchaseType PurchaseType() const = 0;
};
