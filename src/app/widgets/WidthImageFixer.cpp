/*
 * Rounds the width, when enabled, to minWidth plus a whole number of tiles.
 */
#include "app/widgets/WidthImageFixer.h"

#include <cmath>

#include "engine/scene/ComponentType.h"

void WidthImageFixer::OnEnable() {
    if (repeatedWidth <= 0) return;
    Vec2 size = Place().Size();
    auto tile = static_cast<float>(repeatedWidth);
    auto least = static_cast<float>(minWidth);
    // With minWidth 20 and tiles of 50, a width of 130 becomes 120, since 110 / 50 rounds to 2.
    Place().SetSize({std::nearbyint((size.x - least) / tile) * tile + least, size.y});
}

COMPONENT(WidthImageFixer, Component)
    .Field("minWidth", &WidthImageFixer::minWidth)
    .Field("repeatedWidth", &WidthImageFixer::repeatedWidth);
