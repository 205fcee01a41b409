#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

// A burst that slides along a line of cells.
class DirectedExpolosion : public Component {
public:
    void Tween(Point from, Point to, float duration);

private:
    static Point Normal(Point a, Point b);
    void Complete();
};
