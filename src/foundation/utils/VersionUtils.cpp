/*
 * Turns version texts into numbers and compares them. Compare goes through ToInt, which folds the
 * parts from ParseVersionOnParts into one number.
 */
#include "foundation/utils/VersionUtils.h"

#include <algorithm>
#include <cstdint>

#include "engine/base/Log.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"

std::optional<std::vector<int>> VersionUtils::ParseVersionOnParts(std::string_view version) {
    std::vector<std::string> texts = *StringUtil::Split(version, ".");
    std::vector<int> parts;
    for (const std::string& text : texts) {
        std::optional<int> number = ParseInt(text);
        if (!number) {
            Log::Warning("[VersionUtils, Compare] -> Version : {} , unknown format. \"{}\" is not a number", version,
                         text);
            // One bad part discards the parts already read.
            return {};
        }
        parts.push_back(*number);
    }
    return parts;
}

int VersionUtils::ToInt(std::string_view versionString, int parts) {
    // An unreadable version counts as 0, so it compares as lower than any version with a positive
    // number.
    std::vector<int> numbers = ParseVersionOnParts(versionString).value_or(std::vector<int>());
    // This can only shorten: "1.2" with three parts stays 12.
    if (parts > 0) numbers.resize(std::min(numbers.size(), static_cast<size_t>(parts)));
    uint32_t value = 0;  // wraps round for numbers that no version has
    // "1.10.5" runs through 1 and 20 to 205. Versions to be compared need equally many parts, as
    // "1.2" gives 12 and "1.2.0" gives 120.
    for (int number : numbers) value = value * 10 + static_cast<uint32_t>(number);
    return static_cast<int>(value);
}

VersionCompareResult VersionUtils::Compare(std::string_view currentVersion, std::string_view newVersion) {
    int current = ToInt(currentVersion);
    int next = ToInt(newVersion);
    return next < current   ? VersionCompareResult::UNDER
           : next > current ? VersionCompareResult::UPPER
                            : VersionCompareResult::SAME;
}
