#pragma once

#include <optional>
#include <string>

#include "engine/scene/SceneObject.h"

// Where tutorials put things on the screen, by names made of the letters "T", "B", "L" and "R": "TR" is its upper right
// corner, "B" the middle of its lower edge.
class ScreenPlace {
public:
    // Without a name outside the screen. The offset goes to the right.
    static void Put(Transform& place, const std::optional<std::string>& name, float offset = 0);
    // The lower left corner unless the name says otherwise.
    static void PutInCorner(Transform& place, const std::string& name);

    static float BannerHeight(const Component& view);  // at its lower edge; who has ever paid sees none
};
