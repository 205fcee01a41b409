/*
 * Applies one correction from the backend to the player. isPaid is read as a word; for the other
 * fields the text must be a whole number, which becomes boosters, diamonds or the highest done
 * level. A text that isn't one is logged and changes nothing.
 */
#include "backend/parse/ParseRows.h"

#include <charconv>
#include <memory>
#include <optional>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Log.h"
#include "foundation/utils/LetterCase.h"
#include "shop/items/RewardsManager.h"

using Field = PlayerForceTransactionFieldType;

namespace {

std::optional<ItemType> BoosterOf(Field field) {
    switch (field) {
        case Field::extraB1:
            return ItemType::HummerBooster;
        case Field::extraB2:
            return ItemType::SwapBooster;
        case Field::extraB3:
            return ItemType::CrossBombBooster;
        case Field::extraB4:
            return ItemType::ColorPrelevelBooster;
        case Field::extraB5:
            return ItemType::AreaPlusLinePrelevelBooster;
        case Field::extraB6:
            return ItemType::FlyPlusLinePrelevelBooster;
        default:
            return {};
    }
}

std::optional<int> WholeNumber(const std::string& text) {
    int number = 0;
    auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text has to be the number: "12" gives 12 and "-3" gives -3, but "12a", " 5", "+5",
    // an empty text and one too large for an int give none.
    if (fault != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

}  // namespace

void PlayerForceTransaction::ApplyToPlayer() const {
    if (item == Field::isPaid) {
        // Any text but "true", in whatever letter case, clears the flag.
        VellCloudHelper::Cloud().wasAnyPurchase = ToLowerCase(actionValue) == "true";
        return;
    }
    std::optional<int> number = WholeNumber(actionValue);
    if (!number) return Log::Error("A correction of the backend isn't a number: {}", actionValue);
    if (std::optional<ItemType> booster = BoosterOf(item)) {
        App::RewardManager()->ClaimAward(std::make_shared<Award>(Award{.type = *booster, .count = *number}), false);
    } else if (item == Field::diamonds) {
        App::Models().user->coins->AddDiamonds(*number);
    } else {
        VellCloudMain& cloud = VellCloudHelper::Cloud();
        // The level is replaced, not added to. With MaxDoneLevel() at 20, a 15 sets isSetBack
        // first, while 20 or 25 leaves it alone.
        if (*number < cloud.MaxDoneLevel()) cloud.isSetBack = true;
        App::SaveData().maxDoneLevel.SetValue(*number);
    }
}
