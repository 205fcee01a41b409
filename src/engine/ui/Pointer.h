#pragma once

#include "engine/base/Vec.h"
#include "engine/scene/Ref.h"

class SceneObject;

struct PointerEvent {
    int id = 0;   // 0 is the mouse and the first finger
    Vec2 screen;  // pixels from the window's lower left corner
    Vec3 world;
    Vec2 moved;                // since the last frame, in world units
    Ref<SceneObject> pressed;  // the object that got the down
};

// Takes part in touches, as a base next to Component, on UI and board objects alike. A touch goes to the last drawn of
// what can be touched there, and from it to the nearest object upwards that has a listener for that kind of event. The
// up goes to the object that got the down, wherever the pointer is by then; a click follows when it is still over that.
// When a drag begins, the object that it belongs to takes over: another one that got the down gets its up at once, and
// no click. Entering and leaving reach all objects upwards, so that being over a child is being over its parent.
class PointerListener {
public:
    // Select: the object that was last pressed has the selection, which text fields type by, until something else is
    // pressed.
    enum Kind : unsigned { Press = 1, Click = 2, Hover = 4, Drag = 8, Wheel = 16, Select = 32 };

    virtual ~PointerListener() = default;
    virtual unsigned ListensTo() const = 0;
    virtual void OnPointerDown(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerLeave(const PointerEvent&) {}
    virtual void OnPointerClick(const PointerEvent&) {}
    virtual void OnDragPossible(const PointerEvent&) {}  // a down that may become a drag
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
    virtual void OnWheel(const PointerEvent&, float /*notches*/) {}
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
};
