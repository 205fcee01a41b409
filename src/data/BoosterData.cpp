/*
 * Keeps the count of one kind of booster and the flags its button is drawn from, and answers from
 * static tables which level brings a kind, what it puts on the board and whether players can own
 * it. Except in SetBoosterAvailable, the button's flags are set first and UpdateButtonStateView is
 * raised after them. AddBooster and SubBooster save, while a booster lent by AddFakeBooster is
 * kept out of the save until SubBooster or EndTip settles the loan.
 */
#include "data/BoosterData.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "data/AppConfig.h"
#include "data/AppSoundsConfig.h"
#include "data/LocalSaveData.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/utils/MathHelper.h"

namespace {

// A kind without an entry is one that no level brings. VerticalBomb takes its level from
// SwapBoosterLevel, while SwapBooster itself has no entry.
const OrderedMap<BoosterType, int>& BoosterByLevelMap() {
    static const OrderedMap<BoosterType, int> levels = {
        {BoosterType::HummerBooster, AppConfig::FirstBoosterLevel},
        {BoosterType::HorizontalBomb, AppConfig::SecondBoosterLevel},
        {BoosterType::ColorBooster, AppConfig::ThirdBoosterLevel},
        {BoosterType::VerticalBomb, AppConfig::SwapBoosterLevel},
        {BoosterType::FlyPlusLinePrelevelBooster, AppConfig::FirstPrelevelBooster},
        {BoosterType::AreaPlusLinePrelevelBooster, AppConfig::SecondPrelevelBooster},
        {BoosterType::ColorPrelevelBooster, AppConfig::ThirdPrelevelBooster},
    };
    return levels;
}

}  // namespace

bool BoosterData::IsPreleveBooster() const {
    return type == BoosterType::FlyPlusLinePrelevelBooster || type == BoosterType::AreaPlusLinePrelevelBooster ||
           type == BoosterType::ColorPrelevelBooster;
}

void BoosterData::ToggleSelection() {
    isSelected = !isSelected;
    UpdateButtonStateView();
}

void BoosterData::ShowInUse() {
    isAnimated = true;
    isSelected = true;
    PlaySoundLooped(&UISounds::boosterActivated);
    RaiseButton(OrderLocation);
}

// The loan is dropped before the count changes, because AddBooster saves OwnCount. With 2 owned
// and 1 lent the count is 3; using one leaves 2, and 2 are saved. With the loan still marked, only
// 1 would be saved.
void BoosterData::SubBooster(int number) {
    isLent_ = false;
    AddBooster(-number);
}

// The sum is made in 64 bits so that it can't overflow before ToInt narrows it, and the count
// never falls below 0 here: taking 3 from 2 leaves 0.
void BoosterData::AddBooster(int number) {
    count.SetValue(std::max(0, MathHelper::ToInt(int64_t{count.Value()} + number)));
    App::SaveData().Save();
}

void BoosterData::AddFakeBooster() {
    // The exchange lets only the first call add one; further calls during the same loan leave the
    // count alone.
    if (!std::exchange(isLent_, true)) count.SetValue(MathHelper::ToInt(int64_t{count.Value()} + 1));
    UpdateButtonStateView();
}

void BoosterData::EndTip() {
    isTipsBooster = false;
    // Read while the loan is still marked: a count of 3 with 1 lent goes back to 2. If the lent
    // one was used already, the count stays as it is.
    int own = OwnCount();
    isLent_ = false;
    count.SetValue(own);
    OnDialogHide();
}

void BoosterData::OnDialogHide() {
    isUpper = false;
    isAnimated = false;
    isSelected = false;
    StopSound(&UISounds::boosterActivated);
    UpdateButtonStateView();
}

void BoosterData::RaiseButton(int sortingOrder) {
    isUpper = true;
    buttonSortingOrder = sortingOrder;
    UpdateButtonStateView();
}

void BoosterData::MoveOnTopByTip(int sortingOrder) {
    isTipsBooster = true;
    isSelected = false;
    RaiseButton(sortingOrder + 1);
}

void BoosterData::SelectByTip(int sortingOrder) {
    isTipsBooster = true;
    isSelected = true;
    RaiseButton(sortingOrder + 1);
}

bool BoosterData::CanShowPrelevelBooster(int levelNum) const {
    const int* level = BoosterByLevelMap().Find(type);
    return level && *level == levelNum;
}

void BoosterData::SetPrelevelBoosterAvailable(int levelNum) {
    if (const int* level = BoosterByLevelMap().Find(type)) isAvailable = levelNum >= *level;
    UpdateButtonStateView();
}

// Raises no UpdateButtonStateView, unlike SetPrelevelBoosterAvailable. In both, a kind without an
// entry keeps the isAvailable it had.
void BoosterData::SetBoosterAvailable(int levelNum) {
    const int* level = BoosterByLevelMap().Find(type);
    if (!level) {
        Log::Error("Try set Undefined booster {}", EnumName(type));
        return;
    }
    isAvailable = levelNum >= *level;
}

int BoosterData::GetBoosterAvailableLevel(BoosterType type) {
    const int* level = BoosterByLevelMap().Find(type);
    return level ? *level : 0;
}

// Having elements to put on the board marks a kind as chosen before a level. If such a kind comes
// with level 10, the answer is 11; one used on the board stays at 10.
int BoosterData::FirstLevelWith(BoosterType type) {
    bool isChosenBefore = !BoosterToElements(type).empty();
    return GetBoosterAvailableLevel(type) + (isChosenBefore ? 1 : 0);
}

const std::vector<ElementType>& BoosterData::BoosterToElements(BoosterType type) {
    static const OrderedMap<BoosterType, std::vector<ElementType>> bombs = {
        {BoosterType::FlyPlusLinePrelevelBooster, {ElementType::FlyBomb, ElementType::RowBomb}},
        {BoosterType::AreaPlusLinePrelevelBooster, {ElementType::AreaBomb, ElementType::RowBomb}},
        {BoosterType::ColorPrelevelBooster, {ElementType::ColorBomb}},
    };
    // Static, because the returned reference must outlive the call.
    static const std::vector<ElementType> none;
    const std::vector<ElementType>* found = bombs.Find(type);
    return found ? *found : none;
}

const std::vector<BoosterType>& BoosterData::OfPlayers() {
    static const std::vector<BoosterType> types = {BoosterType::HummerBooster,
                                                   BoosterType::FlyPlusLinePrelevelBooster,
                                                   BoosterType::AreaPlusLinePrelevelBooster,
                                                   BoosterType::ColorPrelevelBooster,
                                                   BoosterType::HorizontalBomb,
                                                   BoosterType::VerticalBomb};
    return types;
}

// Items that are no booster at all pass. ColorBooster, BombBooster, CrossBombBooster and
// SwapBooster map to kinds outside OfPlayers, so they are refused.
bool BoosterData::IsForPlayers(ItemType itemType) {
    auto type = GetBoosterByItemData(itemType);
    if (!type || std::ranges::find(OfPlayers(), *type) != OfPlayers().end()) return true;
    Log::Warning("Players can't own {}; it is left out.", EnumName(itemType));
    return false;
}

void BoosterData::KeepThoseForPlayers(std::vector<Award>& awards) {
    std::erase_if(awards, [](const Award& award) { return !IsForPlayers(award.type); });
}

// The enums name some kinds differently, as with VerticalBombBooster and VerticalBomb. A new
// booster item needs a case here, or IsForPlayers lets it pass as no booster.
std::optional<BoosterType> BoosterData::GetBoosterByItemData(ItemType itemType) {
    switch (itemType) {
        case ItemType::HummerBooster:
            return BoosterType::HummerBooster;
        case ItemType::BombBooster:
            return BoosterType::BombBooster;
        case ItemType::ColorBooster:
            return BoosterType::ColorBooster;
        case ItemType::CrossBombBooster:
            return BoosterType::CrossBombBooster;
        case ItemType::FlyPlusLinePrelevelBooster:
            return BoosterType::FlyPlusLinePrelevelBooster;
        case ItemType::AreaPlusLinePrelevelBooster:
            return BoosterType::AreaPlusLinePrelevelBooster;
        case ItemType::ColorPrelevelBooster:
            return BoosterType::ColorPrelevelBooster;
        case ItemType::SwapBooster:
            return BoosterType::SwapBooster;
        case ItemType::VerticalBombBooster:
            return BoosterType::VerticalBomb;
        case ItemType::HorizontalBombBooster:
            return BoosterType::HorizontalBomb;
        default:
            return std::nullopt;
    }
}
