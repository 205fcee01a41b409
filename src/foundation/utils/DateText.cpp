/*
 * Writes dates as text and reads them back. Writing turns a format of one letter into a full
 * pattern, has ReadTimePattern cut it into parts and writes one part after another. Reading goes
 * two ways: by a pattern, whose parts must match the text in turn, or freely, where DateReader
 * collects numbers, names and a zone and puts them in order at the end. Both ways fill a
 * DateNumbers, whose Make checks the ranges, so a date that doesn't exist, such as 30 February,
 * gives none.
 */
#include "foundation/utils/DateText.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>

#include "foundation/utils/Culture.h"
#include "foundation/utils/TimePattern.h"

namespace {

// An unknown letter gives an empty pattern, which FormatDate takes as malformed.
std::string StandardDatePattern(char letter, const Culture& culture) {
    switch (letter) {
        case 'd':
            return std::string(culture.shortDate);
        case 'D':
            return std::string(culture.longDate);
        case 't':
            return std::string(culture.shortTime);
        case 'T':
            return std::string(culture.longTime);
        case 'f':
            return fmt::format("{} {}", culture.longDate, culture.shortTime);
        case 'F':
        case 'U':
            return fmt::format("{} {}", culture.longDate, culture.longTime);
        case 'g':
            return fmt::format("{} {}", culture.shortDate, culture.shortTime);
        case 'G':
            return fmt::format("{} {}", culture.shortDate, culture.longTime);
        case 'm':
        case 'M':
            return std::string(culture.monthAndDay);
        case 'y':
        case 'Y':
            return std::string(culture.yearAndMonth);
        case 'o':
        case 'O':
            return "yyyy-MM-ddTHH:mm:ss.fffffffK";
        case 'r':
        case 'R':
            // GMT stands in quotes because M is also the letter of the month.
            return "ddd, dd MMM yyyy HH:mm:ss 'GMT'";
        case 's':
            return "yyyy-MM-ddTHH:mm:ss";
        case 'u':
            return "yyyy-MM-dd HH:mm:ss'Z'";
        default:
            return {};
    }
}

// An offset of -210 minutes is -3 for a count of 1, -03 for 2 and -03:30 for 3 or more. The sign
// comes from the total minutes, so that half an hour behind still gets its minus: -00:30.
std::string WriteZone(const Date& date, int count) {
    int minutes = static_cast<int>(date.UtcOffset().TotalMinutes());
    std::string text = fmt::format("{}{:0{}}", minutes < 0 ? '-' : '+', std::abs(minutes) / 60, std::min(count, 2));
    return count < 3 ? text : text + fmt::format(":{:02}", std::abs(minutes) % 60);
}

std::string WriteDatePart(const Date& date, const TimePatternPart& part) {
    // Pads with zeros up to the count of letters and never cuts: 5 is 5 for d and 05 for dd, while
    // 12 is 12 for both.
    auto number = [&](int value) { return fmt::format("{:0{}}", value, part.count); };
    switch (part.letter) {
        case 'd':
            if (part.count <= 2) return number(date.Day());
            // Three letters take the start of the name, as in Fri. 99 is longer than any name, so
            // more letters give the whole one. The day of the week is the index, so its 0 has to
            // mean Sunday.
            return std::string(kDayNames[static_cast<size_t>(date.DayOfWeek())].substr(0, part.count == 3 ? 3 : 99));
        case 'M':
            if (part.count <= 2) return number(date.Month());
            return std::string(kMonthNames[static_cast<size_t>(date.Month() - 1)].substr(0, part.count == 3 ? 3 : 99));
        case 'y':
            // 2005 is 5 for y, 05 for yy and 2005 for yyyy.
            return number(part.count <= 2 ? date.Year() % 100 : date.Year());
        case 'h':
            // Midnight and noon are both 12 on this clock: 0 gives 11 % 12 + 1 = 12, and 13 gives
            // 24 % 12 + 1 = 1.
            return number((date.Hour() + 11) % 12 + 1);
        case 'H':
            return number(date.Hour());
        case 'm':
            return number(date.Minute());
        case 's':
            return number(date.Second());
        case 'f':
        case 'F':
            return WriteSecondFraction(date.Ticks(), part.letter, part.count);
        case 't':
            return std::string(date.Hour() < 12 ? "AM" : "PM").substr(0, static_cast<size_t>(part.count));
        case 'z':
            return WriteZone(date, part.count);
        case 'K':
            // A date without a kind writes nothing here, so its text makes no claim about a zone.
            return date.Kind() == DateKind::Utc ? "Z" : date.Kind() == DateKind::Local ? WriteZone(date, 3) : "";
        default:
            return part.text;
    }
}

// Month and day start at 1, so a pattern may leave them out. The year starts at 0, which Make
// refuses, so without a year there is no date.
struct DateNumbers {
    int year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    int64_t fraction = 0;  // ticks

    std::optional<Date> Make() const {
        // The month is checked before DaysInMonth is asked about it.
        if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > Date::DaysInMonth(year, month))
            return {};
        // The hour can be -1, which is how HourOfHalfDay reports a bad one. Minutes and seconds
        // need no lower bound, because neither reader lets a negative number through.
        if (hour < 0 || hour > 23 || minute > 59 || second > 59) return {};
        return Date(year, month, day, hour, minute, second) + TimeSpan(fraction);
    }
};

// 12 is the zeroth hour of its half: 12 AM is 0, 12 PM is 12 and 4 PM is 16. Hours outside 1 to 12
// give -1, which Make turns into none.
int HourOfHalfDay(int hour, bool isAfternoon) {
    return hour < 1 || hour > 12 ? -1 : hour % 12 + (isAfternoon ? 12 : 0);
}

// Setting the bit 0x20 makes an ASCII letter small. It also makes some other symbols equal, so the
// texts compared should hold letters only, as the words of ReadWord do.
bool SameLetters(std::string_view a, std::string_view b) {
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) { return (x | 0x20) == (y | 0x20); });
}

// Goes through a text from left to right and keeps what it finds: numbers of a date in their order, a month's name, a
// time, a zone. Only at the end it's known which number is the day.
class DateReader {
public:
    explicit DateReader(std::string_view text) : text_(text) {}

    std::optional<Date> Read(const Culture& culture) {
        // Each successful step moves place_ forward, so the loop ends; the first thing that can't
        // be read ends it with none.
        while (place_ < text_.size())
            if (!ReadOne()) return {};
        std::optional<Date> date = Order(culture) ? parts_.Make() : std::nullopt;
        if (!date || !zone_) return date;
        // The offset is what local time is ahead of UTC, so it's taken away: 16:07 at +02:00 is
        // 14:07 UTC.
        int64_t utc = date->Ticks() - zone_->Ticks();
        // Near the first and last possible day the shift can leave the range of dates, so this
        // comes before FromTicks.
        if (utc < 0 || utc > Date::Max().Ticks()) return {};
        return Date::FromTicks(utc, DateKind::Utc).ToLocal();
    }

private:
    bool ReadOne() {
        char c = text_[place_];
        if (c == ' ' || c == ',' || c == '\t') {
            ++place_;
            return true;
        }
        // A sign means a zone only after a time. The dashes of 2021-03-05 don't get here, as
        // ReadNumberOrTime skips them with the number before.
        if (hasTime_ && (c == '+' || c == '-')) return ReadOffset();
        if (c >= '0' && c <= '9') return ReadNumberOrTime();
        return ReadWord();
    }

    // A colon behind the number makes it an hour. Otherwise it's one of the date's numbers, whose
    // meaning Order settles later.
    bool ReadNumberOrTime() {
        size_t start = place_;
        int number = 0;
        if (!ReadDigits(number)) return false;
        if (Skip(':')) {
            if (hasTime_ || !ReadDigits(parts_.minute)) return false;
            hasTime_ = true;
            parts_.hour = number;
            return !Skip(':') || ReadSeconds();
        }
        // A fourth number fails here, which also keeps the index inside the arrays.
        if (count_ == numbers_.size()) return false;
        // The count of digits is kept because Order tells a full year from a short one by it.
        lengths_[count_] = place_ - start;
        numbers_[count_++] = number;
        if (place_ < text_.size() && std::string_view("/-.").find(text_[place_]) != std::string_view::npos) ++place_;
        return true;
    }

    bool ReadSeconds() {
        if (!ReadDigits(parts_.second)) return false;
        if (!Skip('.')) return true;
        int64_t unit = TimeSpan::kTicksPerSecond;
        // Each digit is worth a tenth of the one before: .25 adds two tenths and five hundredths
        // of a second. Once the unit has shrunk to 0 ticks, further digits are read but add
        // nothing.
        for (; place_ < text_.size() && text_[place_] >= '0' && text_[place_] <= '9'; ++place_)
            parts_.fraction += (text_[place_] - '0') * (unit /= 10);
        return true;
    }

    // Takes +2, +02:30 and +0230. A zone that is already set makes it fail, so GMT+02:00 isn't
    // read.
    bool ReadOffset() {
        int sign = text_[place_++] == '-' ? -1 : 1;
        size_t start = place_;
        int hours = 0, minutes = 0;
        if (zone_ || !ReadDigits(hours)) return false;
        // Four digits in a row are hours and minutes: 0230 is read as 230, which splits into 2 and
        // 30.
        if (place_ - start == 4) {
            minutes = hours % 100;
            hours /= 100;
        } else if (Skip(':') && !ReadDigits(minutes)) {
            return false;
        }
        if (hours > 14 || minutes > 59) return false;
        // The sign covers hours and minutes together: -02:30 is -150 minutes.
        zone_ = TimeSpan(sign * (hours * 60 + minutes) * TimeSpan::kTicksPerMinute);
        return true;
    }

    bool ReadWord() {
        size_t start = place_;
        while (place_ < text_.size() && (text_[place_] | 0x20) >= 'a' && (text_[place_] | 0x20) <= 'z') ++place_;
        std::string_view word = text_.substr(start, place_ - start);
        if (word.empty()) return false;
        // For shortened names such as "Mar."
        Skip('.');
        // T only joins a date to its time, so all three numbers must be there and the time must
        // not.
        if (SameLetters(word, "T")) return count_ == 3 && !hasTime_;
        if (SameLetters(word, "AM") || SameLetters(word, "PM")) {
            // Changes the hour already read, so the mark has to follow the time; before it, the
            // return below fails.
            parts_.hour = HourOfHalfDay(parts_.hour, SameLetters(word, "PM"));
            return hasTime_;
        }
        if (SameLetters(word, "Z") || SameLetters(word, "GMT") || SameLetters(word, "UTC")) {
            zone_ = TimeSpan();
            return hasTime_;
        }
        // Names match in full or by their first three letters: Mar and March, but not Marc.
        auto names = [&](std::string_view name) {
            return SameLetters(word, name) || SameLetters(word, name.substr(0, 3));
        };
        auto month = std::find_if(kMonthNames.begin(), kMonthNames.end(), names);
        // A day's name is accepted and dropped, without comparing it to the date.
        if (month == kMonthNames.end()) return std::any_of(kDayNames.begin(), kDayNames.end(), names);
        if (hasMonthName_) return false;
        hasMonthName_ = true;
        parts_.month = static_cast<int>(month - kMonthNames.begin()) + 1;
        // For 5-Mar-2021, where no number precedes the second dash to skip it.
        Skip('-');
        return true;
    }

    // Gives the numbers their meaning. With a month's name there must be two, otherwise three, so
    // a time alone is no date. The year is first if that number has more than two digits, and last
    // otherwise.
    bool Order(const Culture& culture) {
        if (count_ != (hasMonthName_ ? 2u : 3u)) return false;
        bool isYearFirst = lengths_[0] > 2;
        size_t year = isYearFirst ? 0 : count_ - 1;
        parts_.year = numbers_[year];
        // Two digits mean 1950 to 2049: 49 is 2049 and 50 is 1950.
        if (lengths_[year] <= 2) parts_.year += parts_.year < 50 ? 2000 : 1900;
        if (hasMonthName_) {
            parts_.day = numbers_[isYearFirst ? 1 : 0];
            return true;
        }
        // After a leading year the month is always next. Otherwise the culture's short date
        // decides: 3/5/2021 under M/d/yyyy has its month at 0 and its day at 1, so it's 5 March.
        size_t month = isYearFirst ? 1 : culture.shortDate.starts_with('d') ? 1 : 0;
        parts_.month = numbers_[month];
        parts_.day = numbers_[isYearFirst ? 2 : 1 - month];
        return true;
    }

    bool ReadDigits(int& number) {
        auto [end, error] = std::from_chars(text_.data() + place_, text_.data() + text_.size(), number);
        place_ = static_cast<size_t>(end - text_.data());
        // from_chars also takes a minus, hence the check. A number too large for an int is an
        // error too.
        return error == std::errc() && number >= 0;
    }
    bool Skip(char c) {
        bool isThere = place_ < text_.size() && text_[place_] == c;
        if (isThere) ++place_;
        return isThere;
    }

    std::string_view text_;
    size_t place_ = 0;
    // The date's numbers in the order of the text and how many digits each had; only the first
    // count_ are filled.
    std::array<int, 3> numbers_{};
    std::array<size_t, 3> lengths_{};
    size_t count_ = 0;
    bool hasMonthName_ = false;
    bool hasTime_ = false;
    DateNumbers parts_;
    // Stays empty without a zone, and then Read returns the date without converting it.
    std::optional<TimeSpan> zone_;
};

// Off the text's beginning, with at least so many digits, and two where there are.
std::optional<int> TakeNumber(std::string_view& text, int digits) {
    size_t longest = static_cast<size_t>(std::max(digits, 2));
    // The search gives npos when the text is digits to its end, so the text's size limits it too.
    // For d, "12.5" gives 12 and leaves ".5"; for yyyy, "20210305" gives 2021.
    size_t length = std::min({text.find_first_not_of("0123456789"), text.size(), longest});
    int number = 0;
    if (length < static_cast<size_t>(digits) ||
        std::from_chars(text.data(), text.data() + length, number).ec != std::errc())
        return {};
    text.remove_prefix(length);
    return number;
}

}  // namespace

// The one-letter formats become patterns first, so there is a single way of writing. An unknown
// letter, a malformed pattern or more than seven digits of a fraction gives none.
std::optional<std::string> FormatDate(const Date& date, std::string_view format, const Culture& culture) {
    if (format.empty()) format = "G";
    // U is the long form in UTC, so the date is converted before F writes it.
    if (format == "U") return FormatDate(date.ToUtc(), "F", culture);
    std::string standard;
    if (format.size() == 1) {
        standard = StandardDatePattern(format[0], culture);
        if (standard.empty()) return {};
        // The view now points into standard, which therefore has to live until the pattern is
        // read.
        format = standard;
    }
    auto pattern = ReadTimePattern(format, "dfFhHKmMstyz");
    if (!pattern) return {};
    std::string text;
    for (const TimePatternPart& part : *pattern) {
        if ((part.letter == 'f' || part.letter == 'F') && part.count > 7) return {};
        std::string written = WriteDatePart(date, part);
        // When F has no digits to write, the point before it goes as well, so ss.FFF doesn't end
        // in a bare point.
        if (part.letter == 'F' && written.empty() && text.ends_with('.')) text.pop_back();
        text += written;
    }
    return text;
}

std::optional<Date> ParseDate(std::string_view text, std::string_view pattern) {
    auto parts = ReadTimePattern(pattern, "dMyhHms");
    if (!parts) return {};
    DateNumbers numbers;
    for (const TimePatternPart& part : *parts) {
        // A part without a letter is plain text and must stand there exactly, capitals included.
        if (part.letter == 0) {
            if (!text.starts_with(part.text)) return {};
            text.remove_prefix(part.text.size());
            continue;
        }
        auto number = TakeNumber(text, part.count);
        if (!number) return {};
        switch (part.letter) {
            case 'd':
                numbers.day = *number;
                break;
            case 'M':
                numbers.month = *number;
                break;
            case 'y':
                numbers.year = *number;
                break;
            case 'H':
                numbers.hour = *number;
                break;
            case 'h':
                // The pattern has no mark for the half of the day, so 12 becomes 0 and the others
                // stay.
                numbers.hour = HourOfHalfDay(*number, false);
                break;
            case 'm':
                numbers.minute = *number;
                break;
            case 's':
                numbers.second = *number;
                break;
        }
    }
    // Text left over behind the last part means that it doesn't fit the pattern.
    return text.empty() ? numbers.Make() : std::nullopt;
}

std::optional<Date> ParseDate(std::string_view text, const Culture& culture) { return DateReader(text).Read(culture); }
