#include "board/config/ColorsConfigData.h"

void ColorsConfigData::ResizeArray() {
    if (enabledColors.size() < kColorsCount) enabledColors.resize(kColorsCount);
}

bool ColorsConfigData::HasColor(int color) {
    ResizeArray();
    return enabledColors.at(static_cast<size_t>(color));
}

void ColorsConfigData::SetColor(int color, bool value) {
    ResizeArray();
    enabledColors.at(static_cast<size_t>(color)) = value;
    ChangeColorsEvent();
}
