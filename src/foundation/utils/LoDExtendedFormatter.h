#pragma once

#include <string>
#include <string_view>

class PlainValue;

// Formats of items with more to say than the standard ones. In this order they may have:
// - a type word and a colon: the value is converted first ("int:N0", "p2:0.00", "date:d"; see ConvertUtil)
// - ?? at the end: an empty text, or none, writes nothing
// - for a bool, what to write for true and false: "yes;no"
// - for a text, a width to which it is cut or filled up: "<8", ">8" and "^8" put it left, right and in the middle
// - for a span of time, -? and a pattern: its sign is written, too
class LoDExtendedFormatter {
public:
    // Whatever fails in here gives an empty text.
    static std::string Format(std::string_view format, PlainValue value);
};
