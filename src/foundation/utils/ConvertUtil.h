#pragma once

#include <string_view>
#include <variant>
#include <vector>

#include "foundation/utils/PlainValue.h"

// Turns a value into the type that a short word names: "int", "date", "p2" and so on.
class ConvertUtil {
public:
    using Converted = std::variant<PlainValue, std::vector<PlainValue>>;

    // A word with a separator in brackets, "int[,]", splits the value's text and gives a list. None for an unknown
    // word. A value that can't become that type is an Error. The words are:
    // - p and a number N: the value divided by 10 to the power N (150 by p2 is 1.5); 0 for none and blank texts
    // - num, dec, cash: an exact number; num? is the same, but none and blank texts stay none
    // - int, float, single, dbl, double, bool, str, string
    // - char, ascii: the first symbol of the text, or its code
    // - date, time, timeofday, and timeofdaytoseconds for the seconds since midnight
    static Converted LoDConvertTo(const PlainValue& obj, std::string_view sType);

    // Texts must read true or false; a span of time is always true.
    static bool ToBool(const PlainValue& value);

    // Whether the word, in any case, is one of the above; without a list's brackets.
    static bool IsTypeWord(std::string_view word);
};
