#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"

// What a dialog wears in a level of an event, by the event's name; "Default" in all others.
using SerializedEventObject = OrderedMap<std::string, Ref<SceneObject>>;

inline void ShowDecoration(const SerializedEventObject& objects, const std::string& name) {
    for (const auto& [key, object] : objects)
        if (object) object->SetActive(false);
    if (const auto* object = objects.Find(name); object && *object) (*object)->SetActive(true);
}
