#pragma once

#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;

// Where an explosion begins: a cell, or that of a bomb. A bomb may be gone before its explosion comes to it, and even
// be in use as another one; then it is the cell where it was set off.
class ExplosionSource {
public:
    explicit ExplosionSource(Point point) : point_(point) {}
    explicit ExplosionSource(Ref<Element> bomb) : bomb_(std::move(bomb)) {}

    void SetOff();  // as soon as it is known that the bomb will explode
    void Begin();   // of the run
    // Takes the bomb off the board, if it is still there.
    Point Kill(ElementType origin);

private:
    Ref<Element> bomb_;
    Point point_;
    int life_ = 0;
    bool isSetOff_ = false;
};
