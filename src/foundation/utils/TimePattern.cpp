/*
 * Splits a date or time pattern into parts for a formatter to go through, and writes the fraction
 * of a second for it. The caller names the letters that count; a run of one of them becomes a
 * single part.
 */
#include "foundation/utils/TimePattern.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/TimeSpan.h"

std::optional<std::vector<TimePatternPart>> ReadTimePattern(std::string_view pattern, std::string_view letters) {
    std::vector<TimePatternPart> parts;
    for (size_t place = 0; place < pattern.size();) {
        char c = pattern[place];
        if (letters.find(c) != std::string_view::npos) {
            // A run up to the end of the pattern gives npos, which min turns into the size.
            size_t end = std::min(pattern.find_first_not_of(c, place), pattern.size());
            parts.push_back({c, static_cast<int>(end - place), "", false});
            place = end;
        } else if (c == '\'' || c == '"') {
            size_t end = pattern.find(c, place + 1);
            if (end == std::string_view::npos) return {};
            parts.push_back({0, 0, std::string(pattern.substr(place + 1, end - place - 1)), true});
            place = end + 1;
        } else if (c == '\\') {
            if (place + 1 == pattern.size()) return {};
            parts.push_back({0, 0, std::string(1, pattern[place + 1]), true});
            place += 2;
        } else {
            // Kept as unquoted, so that the caller can refuse it.
            if (c != '%') parts.push_back({0, 0, std::string(1, c), false});
            ++place;
        }
    }
    return parts;
}

std::string WriteSecondFraction(int64_t ticks, char letter, int digits) {
    // Padded to seven digits first, so that cutting keeps the leading ones: 5000000 ticks with
    // three digits give "500", or "5" for F. A zero fraction leaves F with an empty text.
    std::string text = fmt::format("{:07}", ticks % TimeSpan::kTicksPerSecond);
    text.resize(static_cast<size_t>(digits), '0');
    if (letter == 'F') text.erase(text.find_last_not_of('0') + 1);
    return text;
}
