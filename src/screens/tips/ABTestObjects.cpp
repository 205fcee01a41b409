/*
 * Switches tutorial buttons by comparing the group number each one carries with the group asked
 * for.
 */
#include "screens/tips/ABTestObjects.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"

COMPONENT(ABTestObject, Component).Field("abTestGroup", &ABTestObject::abTestGroup);
COMPONENT(ABTestObjects, Component)
    .Field("skips", &ABTestObjects::skips)
    .Field("continueButtons", &ABTestObjects::continueButtons);

void ABTestObjects::UpdateElements(int group) const {
    // For group 1, objects marked 1 are switched on and the others off, in both lists.
    for (const auto* objects : {&skips, &continueButtons})
        for (const Ref<ABTestObject>& object : *objects) object->Object().SetActive(object->abTestGroup == group);
}

// Gives the first match when several objects share the group.
SceneObject* ABTestObjects::GetElement(int group, const std::vector<Ref<ABTestObject>>& objects) {
    auto found = std::ranges::find(objects, group, [](const auto& object) { return object->abTestGroup; });
    return found == objects.end() ? nullptr : &(*found)->Object();
}
