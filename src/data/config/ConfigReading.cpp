#include "data/config/ConfigReading.h"

#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

std::string ConfigReading::ToText(const Json& value) {
    if (value.is_null()) return {};
    return value.is_string() ? value.get<std::string>() : JsonText(value);
}

Date ConfigReading::ToDate(const std::string& text) {
    if (auto date = ParseDate(text, Culture::kEnUs)) return *date;
    throw Error("\"" + text + "\" is no date");
}
