/*
 * Writes a time span as text and reads one back. Formatting takes the span apart into unsigned
 * parts, then either writes one of the standard forms or follows the parts that ReadTimePattern
 * finds. Parsing moves a reader along the text and takes what it has read off the front, so the
 * order of the calls is the grammar. Both directions give none for input they can't take.
 */
#include "foundation/utils/TimeSpanText.h"

#include <fmt/format.h>

#include <charconv>
#include <utility>

#include "foundation/utils/Culture.h"
#include "foundation/utils/TimePattern.h"

namespace {

// Unsigned, since the longest negative span has no positive twin.
struct TimeSpanParts {
    // Subtracting from an unsigned zero gives the size of a negative span without signed overflow,
    // even for the lowest 64-bit value.
    explicit TimeSpanParts(TimeSpan span)
        : ticks(span.Ticks() < 0 ? 0 - static_cast<uint64_t>(span.Ticks()) : static_cast<uint64_t>(span.Ticks())) {}

    uint64_t ticks;
    uint64_t Days() const { return ticks / TimeSpan::kTicksPerDay; }
    // What is left over from whole days: 26 hours give 1 in Days() and 2 here.
    uint64_t Hours() const { return ticks / TimeSpan::kTicksPerHour % 24; }
    uint64_t Minutes() const { return ticks / TimeSpan::kTicksPerMinute % 60; }
    uint64_t Seconds() const { return ticks / TimeSpan::kTicksPerSecond % 60; }
    int64_t Fraction() const { return static_cast<int64_t>(ticks % TimeSpan::kTicksPerSecond); }
};

class TimeSpanReader {
public:
    // A text of nothing but spaces becomes empty, since npos + 1 is 0.
    explicit TimeSpanReader(std::string_view text) : text_(text.substr(0, text.find_last_not_of(' ') + 1)) {}

    bool IsAtEnd() const { return text_.empty(); }
    bool Skip(char c) {
        bool isThere = text_.starts_with(c);
        if (isThere) text_.remove_prefix(1);
        return isThere;
    }
    // Takes digits off the front. A minus is refused here because from_chars would accept it, and
    // "1:-2" would pass; the sign of the span is read once, ahead of the numbers. An empty text or
    // a number too big for 64 bits fails as well.
    bool Read(int64_t& number, int64_t max) {
        if (text_.starts_with('-')) return false;
        auto [end, error] = std::from_chars(text_.data(), text_.data() + text_.size(), number);
        text_.remove_prefix(static_cast<size_t>(end - text_.data()));
        return error == std::errc() && number <= max;
    }
    // Has to come last, since the length counts everything that is left. It gives the weight of
    // the digits: "5" is scaled by ten six times to 5000000 ticks, half a second, while "0000005"
    // stays 5.
    bool ReadFraction(int64_t& ticks) {
        size_t length = text_.size();
        if (length > 7 || !Read(ticks, 9'999'999)) return false;
        for (; length < 7; ++length) ticks *= 10;
        return true;
    }

private:
    std::string_view text_;
};

std::string WriteStandardSpan(TimeSpan span, char letter, const Culture& culture) {
    TimeSpanParts parts(span);
    std::string text = span.Ticks() < 0 ? "-" : "";
    if (letter == 'G' || parts.Days() > 0) text += fmt::format("{}{}", parts.Days(), letter == 'c' ? '.' : ':');
    // The hours have at least one digit in g and two in the others: 2:03:04 against 02:03:04.
    text += fmt::format("{:0{}}:{:02}:{:02}", parts.Hours(), letter == 'g' ? 1 : 2, parts.Minutes(), parts.Seconds());
    if (letter == 'G' || parts.Fraction() != 0) {
        // c is the same in every culture; g and G take the culture's decimal point.
        text += letter == 'c' ? "." : culture.decimalPoint;
        text += WriteSecondFraction(parts.Fraction(), letter == 'g' ? 'F' : 'f', 7);
    }
    return text;
}

}  // namespace

std::optional<std::string> FormatTimeSpan(TimeSpan span, std::string_view format, const Culture& culture) {
    if (format.empty() || format == "t" || format == "T") format = "c";
    // A single character is taken as a standard format, so "h" alone gives none, while "%h" goes
    // on as a pattern.
    if (format.size() == 1) {
        if (format != "c" && format != "g" && format != "G") return {};
        return WriteStandardSpan(span, format[0], culture);
    }
    auto pattern = ReadTimePattern(format, "dhmsfF");
    if (!pattern) return {};
    TimeSpanParts parts(span);
    std::string text;
    for (const TimePatternPart& part : *pattern) {
        bool isTooLong = part.count > (part.letter == 'd' ? 8 : part.letter == 'f' || part.letter == 'F' ? 7 : 2);
        // Refuses "hhh" as too long, and "hh:mm" for its bare colon; "hh\:mm" passes.
        if (isTooLong || (part.letter == 0 && !part.isQuoted)) return {};
        switch (part.letter) {
            case 'd':
                // The count is a least width, so 123 days with "dd" are still written in full.
                text += fmt::format("{:0{}}", parts.Days(), part.count);
                break;
            case 'h':
                text += fmt::format("{:0{}}", parts.Hours(), part.count);
                break;
            case 'm':
                text += fmt::format("{:0{}}", parts.Minutes(), part.count);
                break;
            case 's':
                text += fmt::format("{:0{}}", parts.Seconds(), part.count);
                break;
            case 0:
                text += part.text;
                break;
            default:
                text += WriteSecondFraction(parts.Fraction(), part.letter, part.count);
        }
    }
    return text;
}

std::optional<TimeSpan> ParseTimeSpan(std::string_view text) {
    TimeSpanReader reader(text);
    reader.Skip(' ');
    bool isNegative = reader.Skip('-');
    int64_t days = 0, hours = 0, minutes = 0, seconds = 0, ticks = 0;
    // Whether the first number means days or hours shows only in what follows, so the wide limit
    // of days applies for now. It also keeps the sum at the end within 64 bits.
    if (!reader.Read(hours, 10'675'198)) return {};
    if (reader.IsAtEnd() || reader.Skip('.')) {
        // An end or a dot after the number makes it days: "5" is five days, and "1.02:30" goes on
        // with 2 as the hours.
        std::swap(days, hours);
        if (!reader.IsAtEnd() && !reader.Read(hours, 23)) return {};
    }
    if (!reader.IsAtEnd()) {
        // Hours from the first number have passed only the limit of days, so "24:00" is stopped
        // here.
        if (hours > 23 || !reader.Skip(':') || !reader.Read(minutes, 59)) return {};
        if (reader.Skip(':') && !reader.Read(seconds, 59)) return {};
        if (reader.Skip('.') && !reader.ReadFraction(ticks)) return {};
        if (!reader.IsAtEnd()) return {};
    }
    // "1.02:30:15" comes to (24 + 2) * 60 + 30 = 1590 minutes and 15 seconds.
    ticks += ((days * 24 + hours) * 60 + minutes) * TimeSpan::kTicksPerMinute + seconds * TimeSpan::kTicksPerSecond;
    return TimeSpan(isNegative ? -ticks : ticks);
}
