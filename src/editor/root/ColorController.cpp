/*
 * Turns colour numbers into colours from one fixed table, filtered by what the active level has
 * enabled. Pickers count one higher than the level does, because their 0 stands for random.
 */
#include "editor/root/ColorController.h"

#include <algorithm>
#include <array>

#include "board/config/LevelConfigData.h"
#include "editor/root/RedactorModels.h"

namespace {

constexpr std::array<Color, ColorsConfigData::kColorsCount> kColors = {
    Color::FromBytes(255, 0, 0),   Color::FromBytes(0, 255, 0),   Color::FromBytes(125, 0, 225),
    Color::FromBytes(255, 0, 255), Color::FromBytes(255, 255, 0), Color::FromBytes(0, 0, 255),
    Color::FromBytes(0, 255, 255), Color::FromBytes(201, 118, 43)};

}  // namespace

// A negative index becomes a huge size_t, so at() throws for it as it does for one past the end.
Color ColorController::GetColor(int index) { return kColors.at(static_cast<size_t>(index)); }

OrderedMap<uint8_t, Color> ColorController::GetAllColors() {
    OrderedMap<uint8_t, Color> colors;
    for (size_t i = 0; i < Models().activeLevel->colors.enabledColors.size(); ++i)
        colors[static_cast<uint8_t>(i)] = kColors.at(i);
    return colors;
}

OrderedMap<uint8_t, Color> ColorController::GetColorsWithRandom() {
    // Level colours 0 and 2 become entries 1 and 3 behind the white 0; disabled ones leave gaps.
    OrderedMap<uint8_t, Color> colors{{0, Color::White()}};
    for (const auto& [index, color] : GetAllColors())
        if (Models().activeLevel->colors.HasColor(index)) colors[static_cast<uint8_t>(index + 1)] = color;
    return colors;
}

// Undoes that shift: 3 gives {2, false}, and 0 gives {0, true}, where the clamp keeps -1 from
// wrapping to 255.
std::pair<uint8_t, bool> ColorController::SeperateColorsAndRandom(int number) {
    return {static_cast<uint8_t>(std::clamp(number - 1, 0, 255)), number == 0};
}
