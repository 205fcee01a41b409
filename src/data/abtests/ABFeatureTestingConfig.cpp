/*
 * Turns the JSON description of the A/B tests into typed values, with one ABTestData for each
 * entry under "tests". ABTestingModel reads the result to decide which tests are open and which
 * groups they have.
 */
#include "data/abtests/ABFeatureTestingConfig.h"

#include <algorithm>

#include "data/config/ConfigReading.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

// A time that can't be read becomes the given limit. The earliest date for a start and the latest
// for an end leave the test open on that side.
Date ReadTime(const Json& table, const char* key, const Date& unreadable) {
    return ConfigReading::ToDate(ConfigReading::ToText(DictionaryUtils::Get<Json>(table, key))).value_or(unreadable);
}

}  // namespace

// Without groupForAll the value is -1, and as only numbers above 0 count, players keep their own
// groups.
ABTestData::ABTestData(const Json& table)
    : name(DictionaryUtils::Get<std::string>(table, "name")),
      id(DictionaryUtils::Get<int>(table, "id")),
      groups(DictionaryUtils::Get<int>(table, "groups")),
      onlyForNewUsers(DictionaryUtils::Get<bool>(table, "onlyForNewUsers")),
      versionsAndroid(DictionaryUtils::SafeGet<std::vector<int>>(table, "versionsAndroid", {})),
      startTime(ReadTime(table, "startTime", Date::Min())),
      endTime(ReadTime(table, "endTime", Date::Max())),
      groupForAll(DictionaryUtils::SafeGet(table, "groupForAll", -1)) {}

bool ABTestData::ContainsCurrentVersion() const {
    // Versions must match exactly: with 100 and 102 listed, 101 takes no part. An empty list shuts
    // out every version.
    return std::ranges::count(versionsAndroid, BuildConfig::Instance().VersionInt()) > 0;
}

ABFeatureTestingConfig::ABFeatureTestingConfig(const Json& table)
    : enabled(DictionaryUtils::Get<bool>(table, "enabled")),
      tests(ConfigReading::Each("ABFeatureTestingConfig.tests", FindJson(table, "tests"),
                                [](const Json& test) { return ABTestData(test); })) {}
