#pragma once

#include "engine/base/Vec.h"

class Element;

// Sends copies of removed pieces to the goals that count them.
class ElementAnimationCenter {
public:
    static void CheckPointAnimation(Element& element);
    // From where something of the piece is seen, in the world.
    static void MoveToGoalWithCurrentTransform(Element& element, Vec3 startPosition, Vec3 startAngles);
};
