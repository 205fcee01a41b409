/*
 * Shows the object of the given state, hides the others and answers it, or null if the state has
 * none.
 */
#include "events/winstreak/ProgressPoint.h"

#include "engine/scene/ComponentType.h"

COMPONENT(ProgressPoint, Component).Needs("states", &ProgressPoint::states);

SceneObject* ProgressPoint::SetState(PointState state) const {
    for (const auto& [one, object] : states) object->SetActive(one == state);
    const auto* shown = states.Find(state);
    return shown ? shown->Get() : nullptr;
}
