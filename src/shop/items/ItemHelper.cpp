/*
 * Turns item types and counts into texts, and gift texts into items. Whether a count means minutes
 * or pieces is decided by IsTimedItem() alone, which FormatItemCount() follows. GetItemsFromGift()
 * cuts the text at its brackets and leaves the numbers to ReadNumber(), whose Error ends the
 * reading of the whole text.
 */
#include "shop/items/ItemHelper.h"

#include <fmt/format.h>

#include <charconv>

#include "data/BoosterData.h"
#include "engine/base/Error.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"
#include "shop/items/ItemTransaction.h"

namespace {

constexpr int kMinutesInHour = 60;

// 90 gives an hour part of 1 and a minute part of 30, 120 gives hours alone, and 0 still gives "0"
// with its unit, so that the text isn't empty.
std::string FormatMinutes(int minutes) {
    std::string text;
    if (minutes >= kMinutesInHour) text = fmt::format("{}{}", minutes / kMinutesInHour, Language::Translate("hour"));
    if (int rest = minutes % kMinutesInHour; rest > 0 || text.empty())
        text += fmt::format("{}{}{}", text.empty() ? "" : " ", rest, Language::Translate("min"));
    return text;
}

// Blanks around the number are cut off first, because from_chars skips none: " 3 " is 3. Empty
// text, "3x" and a number beyond int throw.
int ReadNumber(std::string_view text) {
    size_t first = text.find_first_not_of(" \t\r\n");
    size_t last = text.find_last_not_of(" \t\r\n");
    std::string_view digits = first == std::string_view::npos ? "" : text.substr(first, last - first + 1);
    int number = 0;
    auto [end, fault] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (fault != std::errc() || end != digits.data() + digits.size())
        throw Error(fmt::format("\"{}\" is no number of a gift.", text));
    return number;
}

}  // namespace

// A new item that is counted in minutes has to be added here, or its minutes are shown as pieces.
bool ItemHelper::IsTimedItem(ItemType type) {
    return type == ItemType::LivesUnlimited || type == ItemType::EnergyUnlimited ||
           type == ItemType::KitchenLifeUnlimited;
}

std::string ItemHelper::GetNameTranslation(ItemType type) {
    switch (type) {
        case ItemType::Diamonds:
            return "TXT_COINS";
        case ItemType::HummerBooster:
        case ItemType::ColorBooster:
            return "TITLE_BOOSTERS_3";
        case ItemType::BombBooster:
        case ItemType::HorizontalBombBooster:
            return "TITLE_BOOSTERS_4";
        case ItemType::AreaPlusLinePrelevelBooster:
            return "TITLE_BOOSTERS_2";
        case ItemType::ColorPrelevelBooster:
            return "TITLE_BOOSTERS_5";
        case ItemType::VerticalBombBooster:
            return "TITLE_BOOSTERS_6";
        case ItemType::Lives:
            return "lives_title3";
        case ItemType::LivesUnlimited:
            return "Unlimited lives";
        case ItemType::EnergyUnlimited:
            return "CP_decor_event_energy_unlim_title";
        case ItemType::KitchenLifeUnlimited:
            return "kitchen_unlimited_hats";
        // Types without a case of their own share this title.
        default:
            return "TITLE_BOOSTERS_1";
    }
}

std::string ItemHelper::FormatItemCount(ItemType type, int count, std::string_view prefix) {
    return fmt::format("{}{}", prefix, IsTimedItem(type) ? FormatMinutes(count) : TextUtils::Format(count));
}

std::vector<std::shared_ptr<ItemTransaction>> ItemHelper::GetItemsFromGift(std::string_view text) {
    std::vector<std::shared_ptr<ItemTransaction>> items;
    for (size_t begin = text.find_first_of("[]"); begin != std::string_view::npos;) {
        size_t end = text.find_first_of("[]", begin + 1);
        // When the closing bracket is missing, end is npos and substr() stops at the end of the
        // text, so the last item is still read.
        std::string_view item = text.substr(begin + 1, end - begin - 1);
        size_t colon = item.find(':');
        // Exactly one colon makes an item: "1:3" is read, while "abc" and "1:2:3" are passed over
        // without an Error.
        if (colon != std::string_view::npos && item.find(':', colon + 1) == std::string_view::npos) {
            auto transaction = std::make_shared<ItemTransaction>();
            transaction->itemType = static_cast<ItemType>(ReadNumber(item.substr(0, colon)));
            transaction->count.SetValue(ReadNumber(item.substr(colon + 1)));
            // Checked after both numbers are read, so an unreadable count throws even for an item
            // that would be left out here.
            if (BoosterData::IsForPlayers(transaction->itemType)) items.push_back(std::move(transaction));
        }
        // Steps past the closing bracket to the next one. In "[1:3][0:100]" the first pair is 0
        // and 4, the second 5 and 11.
        begin = end == std::string_view::npos ? end : text.find_first_of("[]", end + 1);
    }
    return items;
}
