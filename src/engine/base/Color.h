#pragma once

#include <bit>
#include <cstdint>
#include <optional>
#include <string_view>

// Straight (not premultiplied) colour, each channel from 0 to 1.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }
    static constexpr Color FromBytes(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) {
        return {r / 255.f, g / 255.f, b / 255.f, a / 255.f};
    }
    // "#rgb", "#rrggbb" or "#rrggbbaa"; none for anything else.
    static std::optional<Color> Parse(std::string_view text);
};

// One byte for each channel, as it is painted.
struct ByteColor {
    uint8_t r;
    uint8_t g;
    uint8_t b;
    uint8_t a;

    ByteColor(const Color& color) {
        using Channels [[gnu::vector_size(16)]] = float;  // all at once: every picture of every frame comes here
        using Bytes [[gnu::vector_size(4)]] = uint8_t;
        Channels channels{color.r, color.g, color.b, color.a};
        channels = channels < 0 ? 0.f : channels > 1 ? 1.f : channels;
        *this = std::bit_cast<ByteColor>(__builtin_convertvector(channels * 255 + 0.5f, Bytes));
    }
};

constexpr Color Lerp(const Color& a, const Color& b, float t) {
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}
