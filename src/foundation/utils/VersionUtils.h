#pragma once

#include <optional>
#include <string_view>
#include <vector>

enum class VersionCompareResult { SAME, UNDER, UPPER };

// Versions such as "1.10.5". As one number each part counts ten times the next, so 1.10.0 and 2.0.0 are the same.
// Nothing uses it yet.
class VersionUtils {
public:
    // None, and a warning in the log, when a part isn't a number.
    static std::optional<std::vector<int>> ParseVersionOnParts(std::string_view version);
    // Of the first `parts` parts; of all when that is 0.
    static int ToInt(std::string_view versionString, int parts = 0);
    // UPPER when the new version is the higher one.
    static VersionCompareResult Compare(std::string_view currentVersion, std::string_view newVersion);
};
