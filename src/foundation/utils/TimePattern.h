#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A stretch of a pattern such as "yyyy-MM-dd'T'HH:mm": one letter so many times, or a text to write as it stands.
struct TimePatternPart {
    char letter = 0;  // 0 for a text
    int count = 0;
    std::string text;
    bool isQuoted = false;  // in quotes or behind a backslash
};

// None when a quote isn't closed. A % only keeps a pattern of one letter from being read as a standard format.
std::optional<std::vector<TimePatternPart>> ReadTimePattern(std::string_view pattern, std::string_view letters);

// The first digits of the fraction of a second; "F" leaves out zeros at the end.
std::string WriteSecondFraction(int64_t ticks, char letter, int digits);
