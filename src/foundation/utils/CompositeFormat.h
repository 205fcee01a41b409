#pragma once

#include <array>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "foundation/utils/PlainValue.h"

struct Culture;

// Texts with numbered places, as translators write them and as fmt doesn't read them: "{0:N0} of {1}". A place is
// {index}, {index,width} or {index:format}, or both; a negative width puts the blanks behind. {{ and }} are braces.
//
// None when the text is malformed, asks for more values than there are, or has a format that its value refuses: show
// the text as it stands and log it.
std::optional<std::string> FormatList(const Culture& culture, std::string_view format,
                                      std::span<const PlainValue> values);

template <class... Values>
std::optional<std::string> Format(const Culture& culture, std::string_view format, const Values&... values) {
    const std::array<PlainValue, sizeof...(Values)> list{PlainValue(values)...};
    return FormatList(culture, format, list);
}

// The same with another reading of what stands behind the colon.
using ItemFormatter = std::function<std::optional<std::string>(const PlainValue& value, std::string_view format)>;
std::optional<std::string> FormatItems(std::string_view format, std::span<const PlainValue> values,
                                       const ItemFormatter& formatter);
