/*
 * Holds the price list of the boosters: for each booster type listed, a purchase of one piece with
 * its price in diamonds. The constructor fills the table through Priced, and GetItemByBoosterType
 * looks entries up.
 */
#include "shop/catalogue/BoosterStoreData.h"

#include <utility>

#include "app/AppPart.h"

APP_PART(BoosterStoreData);

namespace {

std::shared_ptr<ItemTransaction> Priced(ItemType type, std::string name, std::string description, int diamonds) {
    auto item = std::make_shared<ItemTransaction>();
    item->itemType = type;
    item->name = std::move(name);
    item->description = std::move(description);
    item->price.SetValue(diamonds);
    // One purchase is one piece, so the prices below are for a single booster.
    item->count.SetValue(1);
    return item;
}

}  // namespace

// The key and the item type are separate enums whose names can differ, as with HorizontalBomb and
// HorizontalBombBooster. A new booster needs both set to match.
BoosterStoreData::BoosterStoreData()
    : Items{{BoosterType::HummerBooster, Priced(ItemType::HummerBooster, "Hummer", "Hummer booster purchase", 600)},
            {BoosterType::BombBooster, Priced(ItemType::BombBooster, "Bomb", "Bomb booster purchase", 600)},
            {BoosterType::SwapBooster, Priced(ItemType::SwapBooster, "Glove", "Swap booster purchase", 950)},
            {BoosterType::CrossBombBooster,
             Priced(ItemType::CrossBombBooster, "CrossBomb", "Cross Bomb booster purchase", 1300)},
            {BoosterType::HorizontalBomb,
             Priced(ItemType::HorizontalBombBooster, "HorizontalBomb", "Horizontal Bomb booster purchase", 1300)},
            {BoosterType::VerticalBomb,
             Priced(ItemType::VerticalBombBooster, "VerticalBomb", "Vertical Bomb booster purchase", 1300)},
            {BoosterType::FlyPlusLinePrelevelBooster,
             Priced(ItemType::FlyPlusLinePrelevelBooster, "Prelevel Booster 1", "Prelevel Booster 1", 800)},
            {BoosterType::AreaPlusLinePrelevelBooster,
             Priced(ItemType::AreaPlusLinePrelevelBooster, "Prelevel Booster 2", "Prelevel Booster 2", 800)},
            {BoosterType::ColorPrelevelBooster,
             Priced(ItemType::ColorPrelevelBooster, "Prelevel Booster 3", "Prelevel Booster 3", 400)}} {}

// Gives null for a type that isn't in the table, so callers have to check. The pointer leads to
// the table's own entry: a price changed through it changes for everyone.
std::shared_ptr<ItemTransaction> BoosterStoreData::GetItemByBoosterType(BoosterType type) const {
    const auto* item = Items.Find(type);
    return item ? *item : nullptr;
}
