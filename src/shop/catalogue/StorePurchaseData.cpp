/*
 * Builds an entry from its JSON object and throws when a required part is wrong, which makes
 * StoreData give up the whole catalogue. Types pass through ReadMember(), so an entry read from
 * the file holds named enum values. The price to display is asked of the store controller by
 * storeId.
 */
#include "shop/catalogue/StorePurchaseData.h"

#include <charconv>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/base/Error.h"
#include "foundation/utils/DictionaryUtils.h"
#include "shop/store/StoreController.h"

namespace {

// By its name, or by its number as a text.
template <class Enum>
Enum ReadMember(const Json& entry, const char* key) {
    std::string text = DictionaryUtils::Get<std::string>(entry, key);
    if (auto named = ParseEnum<Enum>(text)) return *named;
    int number = 0;
    auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number has to fill the whole text: "7" passes, while "7x" stops before the end. Empty
    // text and a number too big for an int set fault.
    bool isWhole = fault == std::errc() && end == text.data() + text.size();
    // The cast alone would accept a number that belongs to no member; an empty name tells such a
    // number apart.
    if (!isWhole || EnumName(static_cast<Enum>(number)).empty())
        throw Error("\"" + text + "\" is no \"" + key + "\" of the shop's catalogue");
    return static_cast<Enum>(number);
}

}  // namespace

StorePurchaseData::StorePurchaseData(const Json& entry)
    : storeId(DictionaryUtils::Get<std::string>(entry, "storeId")),
      defaultPriceString(json_help::Shortest(DictionaryUtils::SafeGet(entry, "price", 0.0f))),
      purchaseType(ReadMember<StorePurchaseType>(entry, "purchaseType")),
      isSuperDeal(DictionaryUtils::Get<bool>(entry, "isSuperDeal")),
      saleAmount(DictionaryUtils::SafeGet(entry, "saleAmount", 0.0f)),
      salePrice(DictionaryUtils::SafeGet(entry, "salePrice", 0.0f)),
      discount(DictionaryUtils::SafeGet(entry, "discount", 0)),
      freePurchase(DictionaryUtils::SafeGet(entry, "freePurchase", false)) {
    if (storeId.empty()) throw Error("an entry of the shop's catalogue has no \"storeId\"");
    const Json* list = FindJson(entry, "items");
    // An entry without "items" is valid and simply contains nothing.
    if (!list) return;
    for (const Json& item : *list) {
        auto type = ReadMember<ItemType>(item, "itemType");
        // Add() refuses a type that is already there, so a second count is reported instead of
        // being lost.
        if (!items.Add(type, DictionaryUtils::Get<int>(item, "count")))
            throw Error("\"" + storeId + "\" has an item twice");
        if (FindJson(item, "LocalizedCount"))
            itemsLocalization[type] = DictionaryUtils::Get<std::string>(item, "LocalizedCount");
    }
}

int StorePurchaseData::CountOf(ItemType type) const {
    const int* count = items.Find(type);
    return count ? *count : 0;
}

std::string StorePurchaseData::LocalizedPrice() const {
    return App::Controllers().store->GetLocalizedPriceString(storeId);
}
