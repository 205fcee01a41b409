/*
 * Adds `step` degrees after each `delay` in an endless routine, which keeps waiting while `active`
 * is false.
 */
#include "app/widgets/LoadingCircle.h"

#include "engine/scene/ComponentType.h"

Routine LoadingCircle::Turn() {
    for (;;) {
        if (active) Place().SetLocalAngles(Place().LocalAngles() + Vec3(0, 0, step));
        co_yield RealSeconds{delay};
    }
}

COMPONENT(LoadingCircle, Component)
    .Field("step", &LoadingCircle::step)
    .Field("delay", &LoadingCircle::delay)
    .Field("active", &LoadingCircle::active);
