/*
 * Splits a text into the bytes of its UTF-16 units and rebuilds it from a JSON array of such
 * numbers.
 */
#include "foundation/utils/StringParseHelper.h"

#include "engine/base/Text.h"

std::vector<uint8_t> StringParseHelper::StringToByteArray(std::string_view stringObject) {
    std::vector<uint8_t> bytes;
    for (char16_t unit : ToUtf16(stringObject)) {
        bytes.push_back(static_cast<uint8_t>(unit & 0xFF));
        bytes.push_back(static_cast<uint8_t>(unit >> 8));
    }
    return bytes;
}

std::optional<std::string> StringParseHelper::JTokenWithByteArrayToString(const Json& objectToParse) {
    if (!objectToParse.is_array()) return {};
    std::u16string units;
    bool isHighByte = false;
    for (const Json& number : objectToParse) {
        if (!number.is_number_integer() || number < 0 || number > 255) return {};
        auto byte = number.get<char16_t>();
        // The bytes 65 and 4 make the unit 0x0441.
        if (isHighByte)
            units.back() |= static_cast<char16_t>(byte << 8);
        else
            units += byte;
        isHighByte = !isHighByte;
    }
    // An odd count leaves half a unit at the end, which becomes the replacement character; there
    // is a last unit then, as its low byte was just added.
    if (isHighByte) units.back() = u'\uFFFD';
    return ToUtf8(units);
}
