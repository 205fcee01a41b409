/*
 * Turns bytes into Base64 and back through a small bit buffer: new bits enter at its lower end,
 * and a digit or byte is taken out as soon as there are enough. Older bits above are masked or
 * cast away, so it may overflow.
 */
#include "engine/base/Base64.h"

#include <array>
#include <cstdint>

namespace {

constexpr std::string_view kBase64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr std::array<int8_t, 256> kBase64Values = [] {
    std::array<int8_t, 256> values{};
    values.fill(-1);
    for (size_t i = 0; i < kBase64Digits.size(); ++i)
        values[static_cast<unsigned char>(kBase64Digits[i])] = static_cast<int8_t>(i);
    return values;
}();

}  // namespace

std::string EncodeBase64(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    uint32_t bits = 0;
    int count = 0;
    for (unsigned char byte : bytes) {
        bits = bits << 8 | byte;
        // Fewer than 6 bits stay behind, so a byte yields one digit or two.
        for (count += 8; count >= 6; count -= 6) text += kBase64Digits[bits >> (count - 6) & 63];
    }
    // Zeros fill up the last digit: "M" (77) gives 19 and 16, with padding "TQ==".
    if (count > 0) text += kBase64Digits[bits << (6 - count) & 63];
    text.append((4 - text.size() % 4) % 4, '=');
    return text;
}

std::optional<std::string> DecodeBase64(std::string_view text) {
    if (text.size() % 4 != 0) return {};
    // A third '=' stays and is refused below, since it has no value in the table.
    for (int i = 0; i < 2 && text.ends_with('='); ++i) text.remove_suffix(1);
    std::string bytes;
    bytes.reserve(text.size() * 3 / 4);
    uint32_t bits = 0;
    int count = 0;
    for (unsigned char digit : text) {
        int value = kBase64Values[digit];
        if (value < 0) return {};
        bits = bits << 6 | static_cast<uint32_t>(value);
        count += 6;
        if (count >= 8) bytes += static_cast<char>(bits >> (count -= 8));
    }
    // "TR==" would give the same byte as "TQ==", but its last 4 bits aren't zero, so it is
    // refused.
    bool leftovers = (bits & ((1u << count) - 1)) != 0;
    if (leftovers) return {};
    return bytes;
}
