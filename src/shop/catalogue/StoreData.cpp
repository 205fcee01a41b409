/*
 * Holds the purchasable entries in one list, read from a text resource on construction and changed
 * later by UpdatePurchases(). Lookups walk the list from the front, so its order decides which of
 * several matches is found. Entries are shared: a replaced one lives on for whoever still holds
 * it.
 */
#include "shop/catalogue/StoreData.h"

#include <algorithm>
#include <utility>

#include "app/AppPart.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

APP_PART(StoreData);

namespace {

constexpr const char* kGoldenPotId = "wv_golden_pot";

std::vector<StoreData::Entry> ReadCatalogue(const std::string& text) {
    std::string problem;
    std::optional<Json> list = ParseJson(text, &problem);
    if (!list || !list->is_array()) throw Error("The shop's catalogue is no list. " + problem);
    std::vector<StoreData::Entry> entries;
    for (const Json& entry : *list) entries.push_back(std::make_shared<StorePurchaseData>(entry));
    return entries;
}

}  // namespace

// Without its catalogue the game goes on, and sells nothing.
StoreData::StoreData() {
    auto file = Resources::Load<TextFile>(purchasesDataPath);
    if (!file) return;
    try {
        // Assigned once the whole text has been read: one bad entry throws out of ReadCatalogue()
        // and leaves the list empty, not half filled.
        ConsumablePurchases = ReadCatalogue(file->text);
    } catch (...) {
        Log::Exception(std::current_exception(), "the shop's catalogue");
    }
}

StoreData::Entry StoreData::GetDataByType(StorePurchaseType type) const {
    auto found = std::ranges::find(ConsumablePurchases, type, [](const Entry& entry) { return entry->purchaseType; });
    return found == ConsumablePurchases.end() ? nullptr : *found;
}

StoreData::Entry StoreData::GetDataById(std::string_view storeId) const {
    auto found = std::ranges::find(ConsumablePurchases, storeId,
                                   [](const Entry& entry) { return std::string_view(entry->storeId); });
    return found == ConsumablePurchases.end() ? nullptr : *found;
}

StorePurchaseType StoreData::GetPurchaseType(std::string_view storeId) const {
    Entry entry = GetDataById(storeId);
    return entry ? entry->purchaseType : StorePurchaseType::None;
}

// Of two added entries with the same id the later one stays. The argument must not be
// ConsumablePurchases itself, which changes during the loop. Listeners are told once, after the
// last change.
void StoreData::UpdatePurchases(const std::vector<Entry>& entries) {
    for (const Entry& added : entries) {
        std::erase_if(ConsumablePurchases, [&](const Entry& entry) { return entry->storeId == added->storeId; });
        ConsumablePurchases.push_back(added);
    }
    if (!entries.empty()) OnUpdated();
}

void StoreData::AddPotDiamondsGetter(std::function<int()> getter) {
    // Assigning the whole map keeps a second call from granting the diamonds twice. Without a pot
    // in the catalogue the getter is dropped.
    if (Entry pot = GetDataById(kGoldenPotId)) pot->itemsGetters = {{ItemType::Diamonds, std::move(getter)}};
}
