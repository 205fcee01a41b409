/*
 * Reads the hex digits of a colour as one number and shifts the channels out of it.
 */
#include "engine/base/Color.h"

#include <charconv>

std::optional<Color> Color::Parse(std::string_view text) {
    if (text.empty() || text.front() != '#') return {};
    text.remove_prefix(1);
    if (text.size() != 3 && text.size() != 6 && text.size() != 8) return {};
    uint32_t number = 0;
    auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), number, 16);
    // from_chars stops at the first character that is no hex digit, so "#12345g" ends early and is
    // refused.
    if (fault != std::errc() || end != text.data() + text.size()) return {};
    auto byte = [number](int shift) { return static_cast<uint8_t>(number >> shift); };
    // Doubles a digit: 8 becomes 8 * 17 = 136, which is 0x88.
    auto digit = [number](int shift) { return static_cast<uint8_t>((number >> shift & 15) * 17); };
    if (text.size() == 3) return FromBytes(digit(8), digit(4), digit(0));
    if (text.size() == 6) return FromBytes(byte(16), byte(8), byte(0));
    return FromBytes(byte(24), byte(16), byte(8), byte(0));
}
