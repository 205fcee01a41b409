#pragma once

#include <initializer_list>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "foundation/utils/PlainValue.h"

// Comparing, cutting and formatting texts that may be none. Lengths count symbols.
class StringUtil {
public:
    using Text = std::optional<std::string_view>;
    using OwnText = std::optional<std::string>;
    enum class Alignment { Left, Right, Center };

    static bool IsNullOrEmpty(Text value) { return !value || value->empty(); }
    static bool IsNotNullOrEmpty(Text value) { return !IsNullOrEmpty(value); }
    static bool IsNullOrWhitespace(Text value);
    static bool IsNotNullOrWhitespace(Text value) { return !IsNullOrWhitespace(value); }

    static bool Equals(Text valueA, Text valueB, bool bIgnoreCase = true);
    // Whether the value is among the others; for an empty list, whether it's none or empty.
    static bool Equals(Text value, const std::vector<Text>& others, bool bIgnoreCase = false);
    static bool StartsWith(std::string_view value, std::string_view start, bool bIgnoreCase = false);
    static bool EndsWith(std::string_view value, std::string_view end, bool bIgnoreCase = false);
    static bool Contains(Text str, const std::vector<std::string_view>& values) { return Contains(str, false, values); }
    static bool Contains(Text str, bool ignorCase, Text sother);
    static bool Contains(Text str, bool ignorCase, const std::vector<std::string_view>& values);
    static std::string ToLower(Text value);
    static std::string ToUpper(Text value);
    static OwnText Trim(Text value);

    static Text Max(Text a, Text b) { return a > b ? a : b; }
    static bool GraterThen(Text a, Text b) { return a > b; }
    static bool GraterOrEqualsThen(Text a, Text b) { return a >= b; }
    static bool LessThen(Text a, Text b) { return a < b; }
    static bool LessOrEqualsThen(Text a, Text b) { return a <= b; }
    static int ToInt(Text target);  // 0 when it's no number

    // Parts between occurrences of the text, or of any of the characters; empty parts are kept.
    static std::optional<std::vector<std::string>> Split(Text value, std::string_view delim);
    static std::optional<std::vector<std::string>> Split(Text value, std::initializer_list<char> delims);
    // Exactly `len` parts: the rest is dropped, what lacks is none.
    static std::vector<OwnText> SplitFixedLength(Text value, std::string_view delimiter, int len);
    static std::vector<OwnText> SplitFixedLength(Text value, std::initializer_list<char> delimiters, int len);

    static std::string EnsureLength(std::string_view sval, int len, bool bPadWhiteSpace, Alignment eAlign);
    static std::string EnsureLength(std::string_view sval, int len, char cPadChar, Alignment eAlign);
    // Never cuts. An odd number of signs around a centred text has more of them behind it.
    static std::string PadWithChar(std::string_view sString, int iLength, Alignment eAlign, char sChar);
    // "L", "R" or "C" in any case; none for other letters.
    static OwnText PadWithChar(std::string_view sString, int iLength, std::string_view sAlign, char sChar);
    // Takes away one prefix or suffix at most.
    static std::string EnsureNotStartWith(std::string_view value, std::string_view start, bool ignoreCase = false);
    static std::string EnsureNotEndsWith(std::string_view value, std::string_view end, bool ignoreCase = false);

    // Numbered places with the formats of LoDExtendedFormatter. An Error when the text is malformed or asks for more
    // values than there are.
    template <class... Params>
    static std::string Format(std::string_view sFormatString, const Params&... oParams) {
        const std::array<PlainValue, sizeof...(Params)> list{PlainValue(oParams)...};
        return FormatList(sFormatString, list);
    }
    static std::string FormatList(std::string_view sFormatString, std::span<const PlainValue> oParams);
    static std::string FormatValue(const PlainValue& obj, std::string_view sFormat);
    static std::vector<std::string> FormatValues(std::span<const PlainValue> objs, std::string_view sFormat);

    // {"__type": "Date", "iso": "2021-03-05T14:07:09.250Z"}, as the backend stores dates. The written time is taken for
    // UTC whatever its kind.
    static Json ToParseDateFormat(const Date& dateTime);
    // "D4-1D-8C-..." of the text's ASCII form, which has ? for every other letter.
    static std::string Md5Sum(std::string_view strToEncrypt);
    static int Md5SumInt(std::string_view strToEncrypt);

    // Texts to build something in, used again and again.
    static std::shared_ptr<std::string> GetTempStringBuilder();
    static OwnText Release(std::shared_ptr<std::string> b);
    static std::string ToStringHax(const std::string& sb) { return sb; }
};
