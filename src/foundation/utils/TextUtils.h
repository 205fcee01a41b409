#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class TimeSpan;

// Texts of counters, prices and timers, numbers typed into fields, and texts packed into a printable form.
class TextUtils {
public:
    static int FindValue(const std::vector<std::string>& list, std::string_view value);  // 0 also when it isn't there
    static int Parse2Int(std::string_view value, int minValue, int maxValue);  // what is no number counts as 0
    static float Parse2Float(std::string_view value, float minValue, float maxValue);

    static std::string Format(int score);                                       // "12500"
    static std::string FormatWithSpacing(int value, bool nonBreaking = false);  // "12 500"
    static std::string FormatDiamonds(int count);  // "1500", and from five digits on "12 500"
    static std::string Shorten(std::string_view text, int maxChars);
    // "1:05:03" or "05:03"; from `daysToShow` days on only the whole days with the word for them.
    static std::string ToTime(TimeSpan ts, std::string_view localization, int daysToShow);

    // Base64 of the text's length in bytes (4 bytes, lowest first) and its gzip stream.
    static std::string CompressString(std::string_view text);
    // None when the record is damaged.
    static std::optional<std::string> DecompressString(std::string_view compressedText);
};
