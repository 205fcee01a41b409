#pragma once

#include "engine/scene/Component.h"

// Gives a tiled image a width that ends with a whole tile. No template has it yet.
class WidthImageFixer : public Component {
public:
    int minWidth = 0;
    int repeatedWidth = 1;  // of one tile

protected:
    void OnEnable() override;
};
