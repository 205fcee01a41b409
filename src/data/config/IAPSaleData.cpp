/*
 * Builds a sale from its table, with dates brought to UTC. Who may see it has defaults: all users,
 * from version 0 and level 0.
 */
#include "data/config/IAPSaleData.h"

#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

Date ReadDate(const Json& table, const char* key) {
    std::string text = DictionaryUtils::Get<std::string>(table, key);
    // A date of no kind keeps its clock reading and is only marked as UTC, so 16:07 stays 16:07;
    // others are converted.
    if (auto date = ConfigReading::ToDate(text))
        return date->Kind() == DateKind::None ? date->WithKind(DateKind::Utc) : date->ToUtc();
    throw Error("\"" + text + "\" is no date");
}

}  // namespace

IAPSaleData::IAPSaleData(const Json& table)
    : product(DictionaryUtils::Get<std::string>(table, "product")),
      startDate(ReadDate(table, "start")),
      endDate(ReadDate(table, "end")),
      oldPrice(DictionaryUtils::Get<float>(table, "oldprice")),
      newPrice(DictionaryUtils::Get<float>(table, "newprice")),
      discount(DictionaryUtils::Get<float>(table, "discount")),
      allUsers(DictionaryUtils::SafeGet(table, "allusers", true)),
      minVersion(DictionaryUtils::SafeGet(table, "minAndroidVersion", 0)),
      minLevel(DictionaryUtils::SafeGet(table, "minLevel", 0)) {}
