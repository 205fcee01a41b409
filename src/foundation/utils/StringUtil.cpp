/*
 * Compares, splits, pads and formats texts, with a missing text as a case of its own. Work that
 * depends on whole characters, ignored case or white space is done on the symbols from ToSymbols,
 * while splitting searches the bytes themselves. Formatting runs from FormatValue through Format
 * to FormatList, which hands each value to LoDExtendedFormatter. Builders are borrowed from one
 * shared pool with GetTempStringBuilder and go back through Release, which also yields the
 * finished text.
 */
#include "foundation/utils/StringUtil.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <algorithm>
#include <utility>

#include "engine/base/Text.h"
#include "foundation/utils/CompositeFormat.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/LetterCase.h"
#include "foundation/utils/LoDExtendedFormatter.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/ObjectCachePool.h"

namespace {

// `find` answers the place and length of the next delimiter from a place on.
template <class Find>
std::vector<std::string> SplitBy(std::string_view text, size_t delimiterLength, Find find) {
    std::vector<std::string> parts;
    size_t start = 0;
    for (size_t end; (end = find(start)) != std::string_view::npos; start = end + delimiterLength)
        parts.emplace_back(text.substr(start, end - start));
    // What follows the last delimiter is a part too, even when it's empty: "a,b," gives "a", "b"
    // and "". There is thus at least one part.
    parts.emplace_back(text.substr(start));
    return parts;
}

// Places without a part stay none, which tells them from parts that are empty. A missing text
// leaves them all none, and a negative length gives an empty list.
std::vector<StringUtil::OwnText> WithFixedLength(std::optional<std::vector<std::string>> parts, int len) {
    std::vector<StringUtil::OwnText> result(static_cast<size_t>(std::max(len, 0)));
    for (size_t i = 0; parts && i < std::min(result.size(), parts->size()); ++i) result[i] = std::move((*parts)[i]);
    return result;
}

// Each unit at an even place goes into one sum, each at an odd place into the other.
int HashText(std::string_view text) {
    uint32_t sums[2] = {5381, 5381};
    size_t place = 0;
    for (char16_t unit : ToUtf16(text)) {
        uint32_t& sum = sums[place++ % 2];
        // The multiplication comes before the xor, and the unsigned sum wraps on overflow. A first
        // "A" turns 5381 into 177573 ^ 65 = 177636.
        sum = sum * 33 ^ unit;
    }
    return static_cast<int>(sums[0] + sums[1] * 1566083941u);
}

ObjectCachePool<std::string>& StringBuilders() {
    static ObjectCachePool<std::string> pool(10);
    return pool;
}

}  // namespace

bool StringUtil::IsNullOrWhitespace(Text value) {
    // A missing text is taken for an empty one, and all_of holds for no symbols, so both count as
    // blank.
    std::u32string symbols = ToSymbols(value.value_or(""), false);
    return std::all_of(symbols.begin(), symbols.end(), IsWhiteSpace);
}

bool StringUtil::Equals(Text valueA, Text valueB, bool bIgnoreCase) {
    // Two missing texts are equal, but a missing one differs from an empty one. The exact
    // comparison of two present texts ends here as well, without making symbols.
    if (!valueA || !valueB || !bIgnoreCase) return valueA == valueB;
    return ToSymbols(*valueA, true) == ToSymbols(*valueB, true);
}

bool StringUtil::Equals(Text value, const std::vector<Text>& others, bool bIgnoreCase) {
    if (others.empty()) return IsNullOrEmpty(value);
    return std::any_of(others.begin(), others.end(), [&](Text other) { return Equals(value, other, bIgnoreCase); });
}

bool StringUtil::StartsWith(std::string_view value, std::string_view start, bool bIgnoreCase) {
    return ToSymbols(value, bIgnoreCase).starts_with(ToSymbols(start, bIgnoreCase));
}

bool StringUtil::EndsWith(std::string_view value, std::string_view end, bool bIgnoreCase) {
    return ToSymbols(value, bIgnoreCase).ends_with(ToSymbols(end, bIgnoreCase));
}

bool StringUtil::Contains(Text str, bool ignorCase, Text sother) {
    // A missing or empty text contains just a missing or empty one. In a text with symbols an
    // empty one is found, a missing one isn't.
    if (IsNullOrEmpty(str)) return IsNullOrEmpty(sother);
    return sother && Contains(str, ignorCase, std::vector{*sother});
}

bool StringUtil::Contains(Text str, bool ignorCase, const std::vector<std::string_view>& values) {
    if (!str) return false;
    std::u32string symbols = ToSymbols(*str, ignorCase);
    // One match is enough, and an empty list of values gives false.
    return std::any_of(values.begin(), values.end(), [&](std::string_view value) {
        return symbols.find(ToSymbols(value, ignorCase)) != std::u32string::npos;
    });
}

std::string StringUtil::ToLower(Text value) { return ToLowerCase(value.value_or("")); }

std::string StringUtil::ToUpper(Text value) { return ToUpperCase(value.value_or("")); }

StringUtil::OwnText StringUtil::Trim(Text value) {
    if (!value) return {};
    std::u32string symbols = ToSymbols(*value, false);
    auto first = std::find_if_not(symbols.begin(), symbols.end(), IsWhiteSpace);
    // The backward search stops at `first`, so a text of white space only leaves an empty range
    // instead of one that ends before it starts.
    auto last = std::find_if_not(symbols.rbegin(), std::make_reverse_iterator(first), IsWhiteSpace).base();
    return ToUtf8(std::u32string_view(first, last));
}

int StringUtil::ToInt(Text target) { return target ? ParseInt(*target).value_or(0) : 0; }

std::optional<std::vector<std::string>> StringUtil::Split(Text value, std::string_view delim) {
    if (!value) return {};
    // An empty delimiter is found at every place without moving on, so SplitBy would never end.
    if (delim.empty()) return std::vector{std::string(*value)};
    return SplitBy(*value, delim.size(), [&](size_t start) { return value->find(delim, start); });
}

std::optional<std::vector<std::string>> StringUtil::Split(Text value, std::initializer_list<char> delims) {
    if (!value) return {};
    // The characters are viewed as one text for find_first_of. Each match is a single byte, hence
    // the delimiter length of 1.
    std::string_view any(delims.begin(), delims.size());
    return SplitBy(*value, 1, [&](size_t start) { return value->find_first_of(any, start); });
}

std::vector<StringUtil::OwnText> StringUtil::SplitFixedLength(Text value, std::string_view delimiter, int len) {
    return WithFixedLength(Split(value, delimiter), len);
}

std::vector<StringUtil::OwnText> StringUtil::SplitFixedLength(Text value, std::initializer_list<char> delimiters,
                                                              int len) {
    return WithFixedLength(Split(value, delimiters), len);
}

std::string StringUtil::EnsureLength(std::string_view sval, int len, bool bPadWhiteSpace, Alignment eAlign) {
    size_t wanted = static_cast<size_t>(std::max(len, 0));
    std::u32string symbols = ToSymbols(sval, false);
    // The cut goes by symbols, so it can't fall inside a letter of several bytes. A text that fits
    // is copied as it is.
    std::string cut = symbols.size() > wanted ? ToUtf8(symbols.substr(0, wanted)) : std::string(sval);
    return bPadWhiteSpace ? PadWithChar(cut, len, eAlign, ' ') : cut;
}

std::string StringUtil::EnsureLength(std::string_view sval, int len, char cPadChar, Alignment eAlign) {
    // The literal false picks the overload with the bool, which cuts without padding; a char in
    // its place would call this method again.
    return PadWithChar(EnsureLength(sval, len, false, eAlign), len, eAlign, cPadChar);
}

std::string StringUtil::PadWithChar(std::string_view sString, int iLength, Alignment eAlign, char sChar) {
    size_t missing = static_cast<size_t>(std::max(iLength - static_cast<int>(ToSymbols(sString, false).size()), 0));
    // "ab" centred to 5 with '*' lacks 3 signs: 1 goes before and 2 behind, which gives "*ab**". A
    // text already long enough lacks 0.
    size_t before = eAlign == Alignment::Right ? missing : eAlign == Alignment::Center ? missing / 2 : 0;
    return std::string(before, sChar).append(sString).append(missing - before, sChar);
}

StringUtil::OwnText StringUtil::PadWithChar(std::string_view sString, int iLength, std::string_view sAlign,
                                            char sChar) {
    std::string letter = ToUpperCase(sAlign);
    if (letter == "L") return PadWithChar(sString, iLength, Alignment::Left, sChar);
    if (letter == "R") return PadWithChar(sString, iLength, Alignment::Right, sChar);
    if (letter == "C") return PadWithChar(sString, iLength, Alignment::Center, sChar);
    return {};
}

std::string StringUtil::EnsureNotStartWith(std::string_view value, std::string_view start, bool ignoreCase) {
    if (!StartsWith(value, start, ignoreCase)) return std::string(value);
    // The prefix is counted in symbols, because with ignored case the matching letters can take
    // another number of bytes than those of `start`.
    return ToUtf8(ToSymbols(value, false).substr(ToSymbols(start, false).size()));
}

std::string StringUtil::EnsureNotEndsWith(std::string_view value, std::string_view end, bool ignoreCase) {
    if (!EndsWith(value, end, ignoreCase)) return std::string(value);
    std::u32string symbols = ToSymbols(value, false);
    return ToUtf8(symbols.substr(0, symbols.size() - ToSymbols(end, false).size()));
}

std::string StringUtil::FormatList(std::string_view sFormatString, std::span<const PlainValue> oParams) {
    auto text = FormatItems(sFormatString, oParams, [](const PlainValue& value, std::string_view format) {
        // The arguments change places here: the formatter takes the format first.
        return LoDExtendedFormatter::Format(format, value);
    });
    if (!text) throw Error("format string syntax error");
    return *text;
}

std::string StringUtil::FormatValue(const PlainValue& obj, std::string_view sFormat) {
    // Doubled braces come out as single ones, so the format "N0" becomes "{0:N0}", which Format
    // then fills with the one value.
    return Format(fmt::format("{{0:{}}}", sFormat), obj);
}

std::vector<std::string> StringUtil::FormatValues(std::span<const PlainValue> objs, std::string_view sFormat) {
    std::vector<std::string> texts;
    for (const PlainValue& obj : objs) texts.push_back(FormatValue(obj, sFormat));
    return texts;
}

Json StringUtil::ToParseDateFormat(const Date& dateTime) {
    return {{"__type", "Date"}, {"iso", *FormatDate(dateTime, "yyyy-MM-ddTHH:mm:ss.fff'Z'", Culture::kInvariant)}};
}

std::string StringUtil::Md5Sum(std::string_view strToEncrypt) {
    std::string ascii;
    // A symbol beyond U+FFFF is two UTF-16 units and so gives two question marks.
    for (char16_t unit : ToUtf16(strToEncrypt)) ascii += unit < 0x80 ? static_cast<char>(unit) : '?';
    uint8_t digest[EVP_MAX_MD_SIZE];
    unsigned int length = 0;
    if (!EVP_Digest(ascii.data(), ascii.size(), digest, &length, EVP_md5(), nullptr))
        throw Error("MD5 isn't available");
    // MD5 sets the length to 16, which makes 16 pairs of upper-case digits and 15 hyphens, 47
    // characters in all.
    return fmt::format("{:02X}", fmt::join(digest, digest + length, "-"));
}

// Hashes the written digest, hyphens included, and not its 16 bytes. The result can be negative.
int StringUtil::Md5SumInt(std::string_view strToEncrypt) { return HashText(Md5Sum(strToEncrypt)); }

std::shared_ptr<std::string> StringUtil::GetTempStringBuilder() { return StringBuilders().GetInstance(); }

StringUtil::OwnText StringUtil::Release(std::shared_ptr<std::string> b) {
    if (!b) return {};
    std::string text = *b;
    // Emptied before it goes back, so that the next borrower doesn't start with this text; the
    // copy has to be taken first. A caller who kept another pointer to the builder mustn't use it
    // any more.
    b->clear();
    StringBuilders().Release(std::move(b));
    return text;
}
