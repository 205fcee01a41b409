#pragma once

#include <cstdint>
#include <utility>

#include "editor/root/BaseRedactorController.h"
#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"

// The colours of pieces, and of pickers that offer them behind a first entry, 0, for a random one.
class ColorController : public BaseRedactorController {
public:
    static Color GetColor(int index);
    static OrderedMap<uint8_t, Color> GetAllColors();                     // those that the active level could have
    static OrderedMap<uint8_t, Color> GetColorsWithRandom();              // those that it has, for a picker
    static std::pair<uint8_t, bool> SeperateColorsAndRandom(int number);  // a picker's number
};
