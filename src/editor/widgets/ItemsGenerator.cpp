/*
 * Copies a template into its own object and remembers the copies, adding to the earlier ones at
 * each call, until Clear destroys them.
 */
#include "editor/widgets/ItemsGenerator.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"

COMPONENT(ItemsGenerator, Component).Needs("item", &ItemsGenerator::item);

std::vector<SceneObject*> ItemsGenerator::Copy(int count) {
    std::vector<SceneObject*> copies;
    for (int i = 0; i < count; ++i) {
        copies.push_back(&item->Copy(&Object()));
        objects_.emplace_back(copies.back());
    }
    return copies;
}

void ItemsGenerator::Clear() {
    // A copy may be gone already, so empty references are skipped.
    for (const Ref<SceneObject>& object : objects_)
        if (object) object->Destroy();
    objects_.clear();
}
