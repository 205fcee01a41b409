#pragma once

#include "engine/ui/Pointer.h"

// Hands what the player's fingers do to pointer listeners, once a frame.
class Touches {
public:
    // The last drawn of what can be touched at that point of the world; none when there is nothing.
    static SceneObject* At(Vec2 world);
    // From an object upwards, the nearest that takes that kind of event.
    static SceneObject* Taker(SceneObject* object, PointerListener::Kind kind);

    static SceneObject* Selected();
    static void Select(SceneObject* object);  // none: nothing

    // Something new has come under the fingers. Whoever has gone on tapping since that time means what was there
    // before: presses do nothing until the player pauses for a moment, or has tapped on for a second.
    static void LetTappingEnd(double since);

private:
    struct Finger;
    static void Step();
    static const bool kSteps;
};
