/*
 * Translates between the parts of the story and the packs in the store, in both directions. Get
 * and FindPart pick their table by the same isPaid flag, so a pack that was offered is found again
 * while that flag stays as it is.
 */
#include "events/story/StorySalePacks.h"

#include <algorithm>
#include <array>

#include "app/App.h"
#include "data/AppData.h"
#include "shop/catalogue/StoreData.h"

namespace {

using Type = StorePurchaseType;
using Packs = std::array<Type, 3>;  // by their part

// The index is the part's number, so the order must follow StorySaleProgressParts.
constexpr Packs kForPaying{Type::StorySalePaidPack1, Type::StorySalePaidPack2, Type::StorySalePaidPack3};
constexpr Packs kForOthers{Type::StorySaleNotPaidPack1, Type::StorySaleNotPaidPack2, Type::StorySaleNotPaidPack3};

const Packs& PacksOf(const StorySaleGameEventProgress& sale) { return sale.isPaid ? kForPaying : kForOthers; }

}  // namespace

std::shared_ptr<StorePurchaseData> StorySalePacks::Get(const StorySaleGameEventProgress& sale,
                                                       StorySaleProgressParts part) {
    return App::Models().store->GetDataByType(PacksOf(sale)[static_cast<size_t>(part)]);
}

std::optional<StorySaleProgressParts> StorySalePacks::FindPart(const StorySaleGameEventProgress& sale,
                                                               std::string_view productId) {
    const Packs& packs = PacksOf(sale);
    auto found = std::ranges::find(packs, App::Models().store->GetPurchaseType(productId));
    // A product from the other table is not found either and gives an empty result.
    if (found == packs.end()) return {};
    return static_cast<StorySaleProgressParts>(found - packs.begin());
}
