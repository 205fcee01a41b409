/*
 * Builds one endless tween at wake, around the local position that the object has at that moment.
 */
#include "views/animated/LeftRightMove.h"

#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"

void LeftRightMove::OnWake() {
    const Vec3 middle = Place().LocalPosition();
    const Vec3 side(1100, 0, 0);
    Sequence swing = Sequence::Create();
    auto go = [&](Vec3 to, float seconds) {
        swing.Append(Tween::MoveLocal(Place(), to, seconds).SetEase(Ease::Linear));
    };
    // Each way out takes 0.5 s and each way back 1 s. The round of 3 s ends in the middle, where
    // the next begins, so the loop doesn't jump.
    go(middle + side, 0.5f);
    go(middle, 1);
    go(middle - side, 0.5f);
    go(middle, 1);
    swing.LoopForever();
}

COMPONENT(LeftRightMove, Component);
