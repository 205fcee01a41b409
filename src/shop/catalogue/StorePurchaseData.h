#pragma once

#include "engine/base/Json.h"
#include "shop/catalogue/IPurchaseItem.h"

// An entry of the catalogue.
struct StorePurchaseData : IPurchaseItem {
    std::string storeId;
    double defaultPriceString = 0;  // in dollars; shown while the purchase service has no price of its own
    StorePurchaseType purchaseType = StorePurchaseType::None;
    bool isSuperDeal = false;
    OrderedMap<ItemType, int> items;                      // those counted in minutes, too
    OrderedMap<ItemType, std::string> itemsLocalization;  // shown in place of the count
    Getters itemsGetters;
    float saleAmount = 0;  // the part of the full price that it costs
    float salePrice = 0;
    int discount = 0;           // percent
    bool freePurchase = false;  // given without payment
    std::string multiplier;     // shown on a special offer

    StorePurchaseData() = default;
    explicit StorePurchaseData(const Json& entry);  // of the catalogue's file; an Error when it can't be read

    const std::string& StoreId() const override { return storeId; }
    double DefaultPriceString() const override { return defaultPriceString; }
    const OrderedMap<ItemType, int>& Items() const override { return items; }
    const Getters& ItemsGetters() const override { return itemsGetters; }
    StorePurchaseType PurchaseType() const override { return purchaseType; }

    int CountOf(ItemType type) const;    // 0 when it has none
    std::string LocalizedPrice() const;  // what the player pays, as the price buttons show it
};
