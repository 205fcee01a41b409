/*
 * Starts a wait whenever it is enabled, then switches its own object off.
 */
#include "app/widgets/TouchPause.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

COMPONENT(TouchPause, Component).Field("seconds", &TouchPause::seconds);

Routine TouchPause::Pause() {
    co_yield RealSeconds{seconds};
    Object().SetActive(false);
}
