#pragma once

#include <cstdint>

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"

class TriggerArea;

// Is told, as a base next to Component on the object of an area, what other areas that one touches.
class TriggerListener {
public:
    virtual ~TriggerListener() = default;
    virtual void OnTriggerEnter(TriggerArea& /*other*/) {}
    virtual void OnTriggerLeave(TriggerArea& /*other*/) {}
};

// A box, or a circle, that notices others of its kind. What touches what is found out once a frame, from where
// everything is by then; sharing an edge is no touch. Entering is told once, and leaving when one of the two has moved
// away. One that goes off leaves without a word, and enters anew when it comes back; a touch of which one side has gone
// off before its turn is not told at all.
//
// Of everything that happens in one pass, entering is told before leaving, to the areas in the order in which they were
// switched on, and to each from the highest `order` of the others to the lowest.
class TriggerArea : public Component {
public:
    Vec2 size{100, 100};
    float radius = 0;  // above 0: a circle
    Vec2 offset;
    int order = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    uint64_t visit_ = 0;  // a new one each time that it is switched on
};
