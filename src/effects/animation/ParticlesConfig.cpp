/*
 * Turns the colour number of a piece into the tint of its particles, through a fixed table; a
 * number outside it is logged and gets white.
 */
#include "effects/animation/ParticlesConfig.h"

#include <array>

#include "engine/base/Log.h"

Color ParticlesConfig::GetParticleColor(int color) {
    // Color holds parts from 0 to 1, so 255 becomes 1 and 100 about 0.39.
    constexpr auto kByte = [](int red, int green, int blue) {
        return Color{static_cast<float>(red) / 255, static_cast<float>(green) / 255, static_cast<float>(blue) / 255, 1};
    };
    static constexpr std::array kColors = {kByte(255, 159, 159), kByte(149, 255, 100), kByte(255, 220, 128),
                                           kByte(255, 187, 230), kByte(255, 254, 159), kByte(77, 201, 255),
                                           kByte(156, 240, 243)};
    // Seven colours make 0 to 6 valid. The sign is tested before the cast, which would turn -1
    // into a huge index.
    if (color >= 0 && color < static_cast<int>(kColors.size())) return kColors[static_cast<size_t>(color)];
    Log::Warning("Color {} is not valid", color);
    return Color::White();
}
