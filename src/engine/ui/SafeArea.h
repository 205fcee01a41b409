#pragma once

#include <optional>

#include "engine/base/Rect.h"

// The part of the window that no notch or rounded corner covers, in pixels from its lower left corner.
class SafeArea {
public:
    static Rect Get();
    static void Set(std::optional<Rect> area);  // none: the whole window
};
