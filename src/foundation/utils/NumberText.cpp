/*
 * Turns numbers into texts and texts into numbers, with Decimal in the middle. A Number holds its
 * decimal value and what some formats need besides: the bits, the shortest digits, or a name when
 * it isn't finite. ToText sends a single letter with up to two digits to the standard formats and
 * anything else to the patterns. Parsing goes the other way: blanks are trimmed and the culture's
 * separators replaced before the digits are read.
 */
#include "foundation/utils/NumberText.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

#include "foundation/utils/Culture.h"
#include "foundation/utils/NumberPattern.h"

namespace {

constexpr std::string_view kNumberBlanks = " \t\n\v\f\r";

std::string NameOfNoNumber(double value) { return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity"; }

// Leaves the sign to the caller. Surplus decimals are cut and not rounded, so the value must be
// rounded before.
std::string WriteFixed(const Decimal& value, int decimals, bool isGrouped, const Culture& culture) {
    std::string text = value.WholeDigits();
    if (text.empty()) text = "0";
    // Goes from right to left, so the places still to come don't shift: "1234567", "1234,567",
    // "1,234,567".
    for (size_t place = text.size(); isGrouped && place > 3;) text.insert(place -= 3, culture.groupSeparator);
    std::string fraction = value.FractionDigits();
    fraction.resize(static_cast<size_t>(decimals), '0');
    if (decimals > 0) text.append(culture.decimalPoint).append(fraction);
    return text;
}

std::string WriteScientific(const Decimal& value, std::optional<int> decimals, int exponentDigits, char letter,
                            const Culture& culture) {
    int exponent = value.Magnitude();
    // 1234 has the exponent 3 and becomes 1.234. Without a count of decimals, as many are shown as
    // the mantissa has.
    Decimal mantissa = value.TimesPowerOfTen(-exponent).WithoutTrailingZeros();
    int shown = decimals.value_or(static_cast<int>(mantissa.FractionDigits().size()));
    return fmt::format("{}{}{}{:0{}}", WriteFixed(mantissa, shown, false, culture), letter, exponent < 0 ? '-' : '+',
                       std::abs(exponent), exponentDigits);
}

std::string_view TrimNumber(std::string_view text) {
    text.remove_prefix(std::min(text.find_first_not_of(kNumberBlanks), text.size()));
    // For a text of blanks npos + 1 is 0, which gives an empty text.
    return text.substr(0, text.find_last_not_of(kNumberBlanks) + 1);
}

}  // namespace

Number::Number(float value) : precision_(7) {
    if (!std::isfinite(value)) {
        noNumber_ = NameOfNoNumber(value);
        return;
    }
    value_ = Decimal::FromDouble(value, precision_);
    // The float itself is written, not a double made of it: 0.1f gives "0.1" and not
    // "0.10000000149011612".
    shortest_ = fmt::format("{}", value);
}

Number::Number(double value) : precision_(15) {
    if (!std::isfinite(value)) {
        noNumber_ = NameOfNoNumber(value);
        return;
    }
    value_ = Decimal::FromDouble(value, precision_);
    shortest_ = fmt::format("{}", value);
}

std::string Number::ToText(const Culture& culture) const {
    return noNumber_.empty() ? General({}, 'E', culture) : noNumber_;
}

std::optional<std::string> Number::ToText(std::string_view format, const Culture& culture) const {
    // NaN and the infinities keep their names whatever the format says.
    if (format.empty() || !noNumber_.empty()) return ToText(culture);
    bool isLetter = (format[0] | 0x20) >= 'a' && (format[0] | 0x20) <= 'z';
    // "N2" is a standard format, but "N100" is too long for one and is read as a pattern.
    bool isStandard =
        isLetter && format.size() <= 3 && format.find_first_not_of("0123456789", 1) == std::string_view::npos;
    if (!isStandard) return WriteByPattern(value_, format, culture);
    // Stays empty without digits, so that each format can use its own default. The digits are
    // checked above, and two of them fit an int.
    std::optional<int> precision;
    if (format.size() > 1) std::from_chars(format.data() + 1, format.data() + format.size(), precision.emplace());
    return Standard(format[0], precision, culture);
}

std::optional<std::string> Number::Standard(char letter, std::optional<int> precision, const Culture& culture) const {
    // A number that is rounded to zero has no sign.
    auto fixed = [&](const Decimal& value, bool isGrouped, std::string_view before, std::string_view after) {
        Decimal shown = value.Rounded(precision.value_or(2));
        return fmt::format("{}{}{}{}", shown.IsNegative() ? "-" : "", before,
                           WriteFixed(shown, precision.value_or(2), isGrouped, culture), after);
    };
    switch (letter) {
        case 'C':
        case 'c':
            return fixed(value_, true, culture.currencyBefore, culture.currencyAfter);
        case 'D':
        case 'd':
            // The precision is the least count of digits, the sign not included: -5 with "D3"
            // gives "-005".
            if (!isWhole_) return {};
            return fmt::format("{}{:0>{}}", value_.IsNegative() ? "-" : "", WriteFixed(value_, 0, false, culture),
                               precision.value_or(0));
        case 'E':
        case 'e': {
            int decimals = precision.value_or(6);
            // Rounds to one digit more than the decimals, wherever the point is: 12345 with "E2"
            // becomes 12300, then "1.23E+004". As this comes before the exponent is taken, 9.996
            // turns into "1.00E+001".
            Decimal shown = value_.Rounded(decimals - value_.Magnitude());
            return (shown.IsNegative() ? "-" : "") + WriteScientific(shown, decimals, 3, letter, culture);
        }
        case 'F':
        case 'f':
            return fixed(value_, false, "", "");
        case 'G':
        case 'g':
            return General(precision, letter == 'G' ? 'E' : 'e', culture);
        case 'N':
        case 'n':
            return fixed(value_, true, "", "");
        case 'P':
        case 'p':
            return fixed(value_.TimesPowerOfTen(2), true, "", culture.percent);
        case 'R':
        case 'r':
            if (shortest_.empty()) return General({}, 'E', culture);
            // value_ has at most 15 digits of a double, too few to read back the same for some.
            // The shortest text has up to 17, so General gets 17 and rounds none away.
            return Number(*Decimal::Parse(shortest_)).General(17, 'E', culture);
        case 'X':
            if (!isWhole_) return {};
            // The bits have the width of the number's own type: -1 as a 32-bit int gives
            // "FFFFFFFF".
            return fmt::format("{:0{}X}", bits_, precision.value_or(0));
        case 'x':
            if (!isWhole_) return {};
            return fmt::format("{:0{}x}", bits_, precision.value_or(0));
        default:
            return {};
    }
}

std::string Number::General(std::optional<int> precision, char exponentLetter, const Culture& culture) const {
    // A precision of 0 counts as none. Whole numbers and decimals then have 0 digits here, which
    // means no rounding and no exponent.
    int digits = precision.value_or(0) > 0 ? *precision : precision_;
    Decimal shown = value_;
    bool isScientific = false;
    if (digits > 0) {
        shown = value_.Rounded(digits - 1 - value_.Magnitude()).WithoutTrailingZeros();
        // Looks at the rounded number: 999.6 with 3 digits becomes 1000, which needs four, and
        // gives "1E+03". On the small side 0.0001 is still written out, while 0.00001 becomes
        // "1E-05".
        isScientific = shown.Magnitude() >= digits || shown.Magnitude() < -4;
    }
    std::string text = isScientific
                           ? WriteScientific(shown, {}, 2, exponentLetter, culture)
                           : WriteFixed(shown, static_cast<int>(shown.FractionDigits().size()), false, culture);
    return (shown.IsNegative() ? "-" : "") + text;
}

std::optional<int> ParseInt(std::string_view text) {
    text = TrimNumber(text);
    // from_chars reads a minus but no plus. "+-5" keeps its plus and so fails, instead of passing
    // as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    int value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number must fill the whole text: "12a", an empty text and a value too big for an int
    // give none.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

std::optional<Decimal> ParseDecimal(std::string_view text, const Culture& culture) {
    std::string plain(TrimNumber(text));
    size_t point = std::min(plain.find(culture.decimalPoint), plain.size());
    // Takes out the separators in front of the point, which moves left each time. This must be
    // done before the point becomes ".", as some cultures group with that: "1.234,5" turns into
    // "1234,5" and then "1234.5". Where the groups stand isn't checked, except that none may come
    // first.
    for (size_t place; (place = plain.find(culture.groupSeparator)) < point; point -= culture.groupSeparator.size()) {
        if (place == 0) return {};
        plain.erase(place, culture.groupSeparator.size());
    }
    if (point < plain.size()) plain.replace(point, culture.decimalPoint.size(), ".");
    return Decimal::Parse(plain);
}

std::optional<double> ParseDouble(std::string_view text, const Culture& culture) {
    std::optional<Decimal> value = ParseDecimal(text, culture);
    // A number beyond the range of a double would become infinite and counts as unreadable.
    if (!value || !std::isfinite(value->ToDouble())) return {};
    return value->ToDouble();
}
