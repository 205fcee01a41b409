#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Json.h"

// Texts as lists of bytes inside JSON: UTF-16, low byte first. The backend carries players' names this way.
class StringParseHelper {
public:
    static std::vector<uint8_t> StringToByteArray(std::string_view stringObject);
    // None when this is no list of numbers from 0 to 255.
    static std::optional<std::string> JTokenWithByteArrayToString(const Json& objectToParse);
};
