#pragma once

#include "engine/tween/Tween.h"

// Tweens and callbacks in an order of their own, which are part of it from then on: they go by its clock, and what one
// leaves of a slow frame goes to the next. It is built in the frame in which it was made, and starts by itself.
//
// Its ease bends the time of the whole, callbacks included; each tween keeps its own besides. It ends when all that it
// moves is destroyed.
class Sequence : public Tween {
public:
    Sequence() = default;  // none
    static Sequence Create();

    Sequence& Append(Tween tween);  // after everything so far
    Sequence& Append(std::function<void()> call);
    Sequence& Join(Tween tween);  // together with what was added last
    Sequence& Join(std::function<void()> call);
    Sequence& Insert(float at, Tween tween);
    Sequence& Insert(float at, std::function<void()> call);
    Sequence& Interval(float seconds);

private:
    using Tween::Tween;
};
