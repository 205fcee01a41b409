/*
 * Reads the JSON table of starter pack offers into typed data and refuses what can't be used. The
 * constructor takes the starting level and sends each entry of "Offers" through ReadPack, which in
 * turn calls ReadSpan for the two lengths of time and ReadItem for the contents. A malformed
 * length or a pack without items ends in an Error.
 */
#include "data/config/StarterPacksConfigData.h"

#include <algorithm>

#include "data/BoosterData.h"
#include "data/config/ConfigReading.h"
#include "data/config/ServerConfigHelper.h"
#include "foundation/utils/DictionaryUtils.h"
#include "foundation/utils/TimeSpanText.h"

namespace {

std::string ReadText(const Json& table, const char* key) {
    return ConfigReading::ToText(DictionaryUtils::Get<Json>(table, key));
}

TimeSpan ReadSpan(const Json& table, const char* key) {
    std::string text = ReadText(table, key);
    // Only this exact text is replaced, so an offer written as a full day lasts one second less.
    if (text == "24:00:00") text = "23:59:59";
    if (auto span = ParseTimeSpan(text)) return *span;
    throw Error("\"" + text + "\" is no length of time");
}

Award ReadItem(const Json& item, const std::string& source) {
    return {.type = ConfigReading::ToEnum<ItemType>(ReadText(item, "Type")),
            .count = DictionaryUtils::Get<int>(item, "Count"),
            .localizedCount = ServerConfigHelper::GetLocalizedCount(item),
            .source = source};
}

StarterPackData ReadPack(const Json& offer) {
    StarterPackData pack{.id = DictionaryUtils::Get<int>(offer, "Id"),
                         .type = ConfigReading::ToEnum<StarterPackType>(ReadText(offer, "Type")),
                         .duration = ReadSpan(offer, "Duration"),
                         .price = ReadText(offer, "Price"),
                         .newPrice = ReadText(offer, "NewPrice"),
                         .discount = DictionaryUtils::Get<int>(offer, "Discount"),
                         .delay = ReadSpan(offer, "Delay")};
    // The name of the pack's type goes into each award as its source, and into the error below.
    std::string source(EnumName(pack.type));
    for (const Json& item : DictionaryUtils::Get<std::vector<Json>>(offer, "Items"))
        pack.items.push_back(ReadItem(item, source));
    // This must come before the check for emptiness, so that a pack which loses its last item here
    // is refused too.
    BoosterData::KeepThoseForPlayers(pack.items);
    if (pack.items.empty()) throw Error(source + " holds nothing");
    return pack;
}

}  // namespace

StarterPacksConfigData::StarterPacksConfigData(const Json& table)
    : starterPacksOffers{
          .availableFromLevel = DictionaryUtils::Get<int>(table, "AvailableFromLevel"),
          .packs = ConfigReading::Each("starterPacksOffers.Offers", FindJson(table, "Offers"), &ReadPack)} {
    // Ids 3, 1, 2 end up as 1, 2, 3; packs with the same id keep the order of the table.
    std::ranges::stable_sort(starterPacksOffers.packs, {}, &StarterPackData::id);
}
