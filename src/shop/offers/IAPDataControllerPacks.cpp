/*
 * Picks the packs that the shop shows, and the few it shows first, by what the player has bought.
 * The catalogue's consumable purchases are filtered to a range of types. HighestPrice then finds
 * the dearest pack among those bought, and Best cuts a run of neighbouring packs from the
 * price-sorted list, starting at that price. Nothing is stored: each call works from the catalogue
 * and purchases_ as they are at that moment.
 */
#include <algorithm>
#include <iterator>
#include <utility>

#include "data/AppData.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/IAPDataController.h"

namespace {

using Packs = IAPDataController::Packs;

constexpr size_t kBestDiamondsPacks = 3;

double PriceOf(const StoreData::Entry& entry) { return entry->defaultPriceString; }

// Both ends count. The test compares enum values, so a type declared between first and last is
// taken in as well.
Packs OfTypes(const Packs& all, StorePurchaseType first, StorePurchaseType last) {
    Packs found;
    std::ranges::copy_if(all, std::back_inserter(found), [=](const StoreData::Entry& entry) {
        return first <= entry->purchaseType && entry->purchaseType <= last;
    });
    return found;
}

// The cheapest that cost no less than what the player has paid for one; the dearest when there aren't so many.
Packs Best(Packs packs, std::optional<double> paid, size_t count) {
    std::ranges::stable_sort(packs, {}, PriceOf);
    // With fewer packs than count, all of them are returned. This also keeps packs.end() - length
    // from reaching before the beginning.
    auto length = static_cast<std::ptrdiff_t>(std::min(count, packs.size()));
    // With prices 1, 2, 5 and 10 and a count of 2, paid 2 gives 2 and 5. Paid 10 would leave only
    // one pack, so the start moves back and gives 5 and 10. Without a purchase the search starts
    // at 0 and gives 1 and 2.
    auto first = std::min(std::ranges::lower_bound(packs, paid.value_or(0), {}, PriceOf), packs.end() - length);
    return {first, first + length};
}

}  // namespace

IAPDataController::Packs IAPDataController::GetAllCommonPacks() const {
    return OfTypes(Models().store->ConsumablePurchases, StorePurchaseType::CommonPack1, StorePurchaseType::CommonPack6);
}

IAPDataController::Packs IAPDataController::GetAllDiamondsPacks() const {
    return OfTypes(Models().store->ConsumablePurchases, StorePurchaseType::DiamondsPack1,
                   StorePurchaseType::DiamondsPack6);
}

std::optional<double> IAPDataController::HighestPrice(const Packs& packs) const {
    std::optional<double> highest;
    // Empty when none of these packs was bought, which callers can tell from a price of 0.
    for (const StoreData::Entry& entry : packs)
        if (std::ranges::find(purchases_, entry->storeId, &IAPData::product) != purchases_.end())
            highest = std::max(highest.value_or(0), PriceOf(entry));
    return highest;
}

IAPDataController::Packs IAPDataController::GetBestCommonPacks(bool hasSpecialOffer) const {
    Packs packs = GetAllCommonPacks();
    auto paid = HighestPrice(packs);
    // Someone who never bought a common pack is judged by the dearest consumable they did buy.
    if (!paid) paid = HighestPrice(Models().store->ConsumablePurchases);
    return Best(std::move(packs), paid, hasSpecialOffer ? 1 : 2);
}

IAPDataController::Packs IAPDataController::GetBestDiamondsPacks() const {
    return Best(GetAllDiamondsPacks(), HighestPrice(Models().store->ConsumablePurchases), kBestDiamondsPacks);
}
