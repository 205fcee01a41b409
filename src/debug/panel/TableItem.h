#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

// A row of a debug tab, on an object with an image.
class TableItem : public Component {
public:
    void SetColor(const Color& color);
};
