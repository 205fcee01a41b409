/*
 * Turns any JSON value into plain text and such text into a date, for the readers of the other
 * configuration records.
 */
#include "data/config/ConfigReading.h"

#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

std::string ConfigReading::ToText(const Json& value) {
    if (value.is_null()) return {};
    return value.is_string() ? value.get<std::string>() : JsonText(value);
}

std::optional<Date> ConfigReading::ToDate(const std::string& text) { return ParseDate(text, Culture::kEnUs); }
