/*
 * Builds one record from its table; an unknown booster name throws, which ConfigReading::Each
 * turns into a logged and skipped entry.
 */
#include "data/config/DefaultBoostersData.h"

#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

DefaultBoostersData::DefaultBoostersData(const Json& table)
    : boosterType(ConfigReading::ToEnum<BoosterType>(DictionaryUtils::Get<std::string>(table, "type"))),
      defaultCount(DictionaryUtils::Get<int>(table, "count")) {}
