/*
 * Makes copies of templates in the scene and answers a missing one with a log line and a null or
 * empty result. A path goes through Load first, which logs a failure itself, so Clone is then not
 * reached and the failure isn't logged twice.
 */
#include "foundation/pools/SpawnUtils.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

SceneObject* CloneUtils::Clone(const TemplatePtr& prefab, SceneObject* parent) {
    if (prefab) return &prefab->Copy(parent);
    Log::Error("Prefab is null");
    return nullptr;
}

std::vector<SceneObject*> CloneUtils::CloneItems(const TemplatePtr& prefab, SceneObject* parent, int count) {
    std::vector<SceneObject*> copies;
    for (int i = 0; i < count; ++i) {
        SceneObject* copy = Clone(prefab, parent);
        // A null prefab fails on the first pass, so Clone logs once, not count times, and no null
        // gets into the list.
        if (!copy) break;
        copy->SetName(fmt::format("Item [{}]", i));
        copies.push_back(copy);
    }
    return copies;
}

SceneObject* SpawnUtils::Create(const std::string& path, SceneObject* parent) {
    CloneUtils::TemplatePtr prefab = Load(path);
    return prefab ? CloneUtils::Clone(prefab, parent) : nullptr;
}

CloneUtils::TemplatePtr SpawnUtils::Load(const std::string& path) {
    auto prefab = Resources::TryLoad<Template>(path);
    if (!prefab) Log::Error("Prefab is null. Path: {}", path);
    return prefab;
}

SceneObject& SpawnUtils::FindOrCreate(const std::string& name) {
    SceneObject* found = Scene::Find(name);
    return found ? *found : CreateEmptyObject(name);
}
