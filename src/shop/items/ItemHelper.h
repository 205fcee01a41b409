#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/types/ItemType.h"

struct ItemTransaction;

// Texts of items, and the text in which the backend sends gifts: "[1:3][0:100]" for three hammers and 100 diamonds.
class ItemHelper {
public:
    static bool IsTimedItem(ItemType type);
    static std::string GetNameTranslation(ItemType type);  // the key of its name
    // "+100", "x3", "1 h 30 min"
    static std::string FormatItemCount(ItemType type, int count, std::string_view prefix);

    // Parts that are no item, or none for players, are skipped; one whose numbers can't be read is an Error for the
    // whole text.
    static std::vector<std::shared_ptr<ItemTransaction>> GetItemsFromGift(std::string_view text);
};
