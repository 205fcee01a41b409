#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/SceneObject.h"

// Makes an object of the board touchable, whether or not anything of it shows: a box around its place.
class TouchArea : public Component {
public:
    Vec2 size{160, 160};
    Vec2 offset;

    bool Covers(Vec2 world) const;

    static const std::vector<TouchArea*>& AllOn();

protected:
    void OnEnable() override;
    void OnDisable() override;
};
