/*
 * Pads the colour flags to eight entries before one is read or written, and lists the enabled ones
 * by index.
 */
#include "board/config/ColorsConfigData.h"

void ColorsConfigData::ResizeArray() {
    if (enabledColors.size() < kColorsCount) enabledColors.resize(kColorsCount);
}

bool ColorsConfigData::HasColor(int color) {
    ResizeArray();
    // A negative colour becomes a huge index in the cast, so at() throws for it too.
    return enabledColors.at(static_cast<size_t>(color));
}

void ColorsConfigData::SetColor(int color, bool value) {
    ResizeArray();
    enabledColors.at(static_cast<size_t>(color)) = value;
    ChangeColorsEvent();
}

std::vector<int> ColorsConfigData::PlayedColors() const {
    std::vector<int> colors;
    for (size_t i = 0; i < enabledColors.size(); ++i)
        if (enabledColors[i]) colors.push_back(static_cast<int>(i));
    return colors.empty() ? std::vector{0, 1, 2, 3, 4, 5} : colors;
}
