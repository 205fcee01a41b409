#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"
#include "foundation/types/Point.h"

class Element;

// What two bombs do that were swapped with each other. One object for each pair and level, used again and again.
class GyperExplosionCommand : public ExplosionCommand {
public:
    // Before each run. The first piece is the one that was swiped, onto the other.
    virtual void Initialize(Element& element1, Element& element2) = 0;

protected:
    Routine MoveMatchedElement();  // onto the match point
    virtual void OnFlyHit();       // what a fly bomb hits as it takes off: the four neighbours of the match point

    Point matchPoint_;
    Ref<Element> movedElement_;
};
