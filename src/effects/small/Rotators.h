#pragma once

#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"

// Turns a flying primitive's nose to where it flies.
class PrimitiveDirectionRotator : public Component {
public:
    float deltaAngle = 0;  // where the nose of the picture points, in degrees

    float GetStartAngle() const { return deltaAngle; }
    void UpdateLastPosition();  // for one that was put elsewhere: the way there is no flight

protected:
    void OnWake() override { UpdateLastPosition(); }
    void OnFrame() override;

private:
    Vec2 lastPosition_;
};

class ConstantRotation : public Component {
public:
    float speed = 0;  // degrees a second, counter-clockwise

protected:
    void OnFrame() override;
};
