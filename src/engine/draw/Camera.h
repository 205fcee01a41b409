#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"
#include "engine/scene/SceneObject.h"

// Looks straight at the world. The main camera, through which board and UI are seen, is the one that has been on the
// longest.
class Camera : public Component {
public:
    static Camera* Main();

    float halfHeight = 540;    // of what it sees, in world units
    float leastHalfWidth = 0;  // a window too narrow for that shows more above and below
    Color background = Color::Black();

    float Aspect() const;  // width by height of the window
    Rect View() const;     // what it sees of the world
    float UnitsPerPixel() const;
    // Screen points are pixels of the window, from its lower left corner.
    Vec2 WorldToScreen(Vec3 world) const;
    Vec3 ScreenToWorld(Vec2 screen) const;

protected:
    void OnEnable() override;
    void OnDisable() override;
};
