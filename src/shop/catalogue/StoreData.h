#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Event.h"
#include "shop/catalogue/StorePurchaseData.h"

// Everything that can be bought for money: the game's own catalogue, and the offers of the remote configuration.
class StoreData {
public:
    using Entry = std::shared_ptr<StorePurchaseData>;

    static constexpr const char* purchasesDataPath = "Data/purchasesData_Android";

    StoreData();

    std::vector<Entry> ConsumablePurchases;
    Event<> OnUpdated;  // entries have come

    // These answer the first one, or none.
    Entry GetDataByType(StorePurchaseType type) const;
    Entry GetDataById(std::string_view storeId) const;
    StorePurchaseType GetPurchaseType(std::string_view storeId) const;

    // Each takes the place of those with its id, and stands at the end.
    void UpdatePurchases(const std::vector<Entry>& entries);
    void AddPotDiamondsGetter(std::function<int()> getter);  // what the golden pot holds when it is bought
};
