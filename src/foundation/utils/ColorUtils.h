/*
 * Scales channels of 0 to 255 to the shares that Color takes, while SetAlpha expects such a share
 * already.
 */
#pragma once

#include <cstdint>

#include "engine/base/Color.h"

// Colours from channels of 0 to 255. Nothing uses it yet: Color::FromBytes makes them.
class ColorUtils {
public:
    static constexpr Color SetAlpha(const Color& color, float alpha) { return color.WithAlpha(alpha); }
    static constexpr Color SetAlpha32(const Color& color, uint8_t alpha) {
        return color.WithAlpha(ComponentValueFromHex(alpha));
    }
    static constexpr Color FromHexRGB(int r, int g, int b, int a = 255) {
        return {ComponentValueFromHex(r), ComponentValueFromHex(g), ComponentValueFromHex(b), ComponentValueFromHex(a)};
    }
    // 255 gives exactly 1 and 51 gives 0.2; values outside the range aren't clamped.
    static constexpr float ComponentValueFromHex(int value) { return static_cast<float>(value) / 255; }
};
