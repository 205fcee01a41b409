/*
 * Converts a PlainValue to the type that a word names. LoDConvertTo separates the word from an
 * optional list suffix, IsTypeWord admits it, and ConvertOne picks the conversion, once for the
 * value or once for each piece of a list. An unknown word gives an empty result, while a value
 * that doesn't fit its type throws through FailConversion. Where text needs a culture it is kEnUs,
 * whatever culture is shown elsewhere.
 */
#include "foundation/utils/ConvertUtil.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/LetterCase.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"
#include "foundation/utils/TimeSpanText.h"

namespace {

constexpr int kMostPlaces = 28;

[[noreturn]] void FailConversion(const PlainValue& value, std::string_view wanted) {
    throw Error(fmt::format("\"{}\" can't be read as {}", value.ToText(Culture::kEnUs), wanted));
}

// None counts as zero and a bool as 1 or 0. Other numbers and strings go through their text; other
// kinds, and text that isn't a number, throw.
Decimal ToDecimal(const PlainValue& value) {
    if (value.IsNone()) return {};
    if (auto truth = value.As<bool>()) return Decimal(*truth ? 1 : 0);
    if (auto exact = value.As<Decimal>()) return *exact;
    if (value.IsNumber() || value.As<std::string>()) {
        auto number = ParseDecimal(value.ToText(Culture::kEnUs), Culture::kEnUs);
        if (number) return *number;
    }
    FailConversion(value, "a number");
}

// Doubles and floats are taken directly, without the way through text and Decimal.
double ToDouble(const PlainValue& value) {
    if (auto number = value.As<double>()) return *number;
    if (auto number = value.As<float>()) return *number;
    return ToDecimal(value).ToDouble();
}

int ToInt(const PlainValue& value) {
    // Text goes to ParseInt and isn't rounded here; other values are rounded below, halves to the
    // even neighbour: 2.5 gives 2 and 3.5 gives 4.
    if (auto text = value.As<std::string>()) {
        if (auto number = ParseInt(*text)) return *number;
        FailConversion(value, "a whole number");
    }
    double number = std::nearbyint(ToDouble(value));
    // Must come before the cast, which is undefined for numbers out of range. The negation catches
    // NaN as well.
    if (!(number >= INT32_MIN && number <= INT32_MAX)) FailConversion(value, "a whole number of 32 bits");
    return static_cast<int>(number);
}

Date ToDate(const PlainValue& value) {
    if (value.IsNone()) return Date::Min();
    if (auto date = value.As<Date>()) return *date;
    if (auto text = value.As<std::string>())
        if (auto date = ParseDate(*text, Culture::kEnUs)) return *date;
    FailConversion(value, "a date");
}

// Text is tried as a time span first, then as a date whose time of day counts. What is neither
// throws in ToDate.
TimeSpan ToTimeOfDay(const PlainValue& value) {
    if (value.IsNone()) return {};
    if (auto span = value.As<TimeSpan>()) return *span;
    if (auto text = value.As<std::string>())
        if (auto span = ParseTimeSpan(*text)) return *span;
    return ToDate(value).TimeOfDay();
}

// The power is what follows the 'p': 1234 with "p2" gives 12.34, with "p-2" 123400. A blank value
// gives zero.
PlainValue DividedByPowerOfTen(const PlainValue& value, std::string_view power) {
    if (value.IsBlank()) return Decimal();
    int n = ParseInt(power).value_or(0);
    if (std::abs(n) > kMostPlaces) FailConversion(value, "a number of so many places");
    return ToDecimal(value).TimesPowerOfTen(-n);
}

PlainValue ToFirstSymbol(const PlainValue& value, bool isCode) {
    std::string text = value.ToText(Culture::kEnUs);
    // The code is the first UTF-16 unit, 65 for "A" and 0 for an empty text. The other form keeps
    // all the bytes of the first symbol.
    if (isCode) return text.empty() ? 0 : static_cast<int>(ToUtf16(text)[0]);
    return text.substr(0, text.empty() ? 0 : (++Symbols(text).begin()).Place());
}

// Expects a word in lower case that IsTypeWord has admitted, so it isn't empty. Testing for 'p'
// first works because no word in kWords starts with it.
PlainValue ConvertOne(const PlainValue& value, std::string_view word) {
    if (word[0] == 'p') return DividedByPowerOfTen(value, word.substr(1));
    if (word == "str" || word == "string") return value.ToText(Culture::kEnUs);
    // A blank value becomes none here, before ToDecimal can turn none into zero.
    if (word == "num?" && value.IsBlank()) return {};
    if (word == "num?" || word == "num" || word == "dec" || word == "cash") return ToDecimal(value);
    if (word == "float" || word == "single") return static_cast<float>(ToDouble(value));
    if (word == "dbl" || word == "double") return ToDouble(value);
    if (word == "int") return ToInt(value);
    if (word == "bool") return ConvertUtil::ToBool(value);
    if (word == "ascii" || word == "char") return ToFirstSymbol(value, word == "ascii");
    if (word == "date") return ToDate(value);
    // Only the three time words should get this far. A word added to kWords needs its own branch
    // above, or it is read as a time of day.
    TimeSpan time = ToTimeOfDay(value);
    // Whole seconds, with the fraction dropped.
    if (word == "timeofdaytoseconds") return static_cast<int>(time.Ticks() / TimeSpan::kTicksPerSecond);
    return time;
}

}  // namespace

bool ConvertUtil::IsTypeWord(std::string_view word) {
    constexpr std::array<std::string_view, 18> kWords{
        "str",  "string", "num?", "float", "single", "dbl",  "double", "num",       "dec",
        "cash", "int",    "bool", "ascii", "char",   "date", "time",   "timeofday", "timeofdaytoseconds"};
    std::string lower = ToLowerCase(word);
    if (std::find(kWords.begin(), kWords.end(), lower) != kWords.end()) return true;
    if (!lower.starts_with('p')) return false;
    // Where the digits start. At least one must follow, so "p" and "p-" are refused.
    size_t digits = lower.starts_with("p-") ? 2 : 1;
    return lower.size() > digits && lower.find_first_not_of("0123456789", digits) == std::string::npos;
}

// "int[,]" on the text "1,2,3" gives the list 1, 2, 3; plain "int" converts the value as a whole.
ConvertUtil::Converted ConvertUtil::LoDConvertTo(const PlainValue& obj, std::string_view sType) {
    size_t bracket = sType.find('[');
    std::string word = ToLowerCase(sType.substr(0, bracket));
    if (!IsTypeWord(word)) return {};
    if (bracket == std::string_view::npos) return ConvertOne(obj, word);

    // Counted in symbols, so that a separator of several bytes is still one. The suffix must be a
    // bracket, one separator and a bracket.
    std::u32string suffix = ToSymbols(sType.substr(bracket), false);
    if (suffix.size() != 3 || suffix[2] != ']') return {};
    std::vector<PlainValue> list;
    std::string text = obj.ToText(Culture::kEnUs);
    if (text.empty()) return list;
    std::vector<std::string> pieces = *StringUtil::Split(text, ToUtf8(suffix.substr(1, 1)));
    // One piece that can't be read throws, and the whole list is lost.
    for (const std::string& piece : pieces) list.push_back(ConvertOne(piece, word));
    return list;
}

// Text is true only when it says "true", so the text "1" is false while the number 1 is true. None
// and dates are false; whatever else isn't a number is true.
bool ConvertUtil::ToBool(const PlainValue& value) {
    if (value.IsNone() || value.As<Date>()) return false;
    if (auto truth = value.As<bool>()) return *truth;
    if (auto text = value.As<std::string>()) return StringUtil::Equals(StringUtil::Trim(*text), "true");
    return !value.IsNumber() || ToDouble(value) != 0;
}
