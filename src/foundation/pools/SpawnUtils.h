#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

class Template;

// Copies of a template, or a component of each. Without the template there is none, and one line in the log.
class CloneUtils {
public:
    using TemplatePtr = std::shared_ptr<const Template>;

    static SceneObject* Clone(const TemplatePtr& prefab, SceneObject* parent = nullptr);
    template <class T>
    static T* Clone(const TemplatePtr& prefab, SceneObject* parent = nullptr) {
        SceneObject* copy = Clone(prefab, parent);
        return copy ? copy->Get<T>() : nullptr;
    }
    template <class T>
    static std::vector<T*> Clone(const TemplatePtr& prefab, SceneObject* parent, int count) {
        return ComponentsOf<T>(CloneItems(prefab, parent, count));
    }

private:
    friend class SpawnUtils;
    static std::vector<SceneObject*> CloneItems(const TemplatePtr& prefab, SceneObject* parent, int count);
    template <class T>
    static std::vector<T*> ComponentsOf(const std::vector<SceneObject*>& objects) {
        std::vector<T*> components;
        for (SceneObject* object : objects) components.push_back(object->Get<T>());
        return components;
    }
};

// The same by the path of the template.
class SpawnUtils {
public:
    static SceneObject* Create(const std::string& path, SceneObject* parent = nullptr);
    template <class T>
    static T* Create(const std::string& path, SceneObject* parent = nullptr) {
        SceneObject* copy = Create(path, parent);
        return copy ? copy->Get<T>() : nullptr;
    }
    // Under the active object of that name, which is made when there is none.
    template <class T>
    static T* Create(const std::string& path, const std::string& parentName) {
        return Create<T>(path, &FindOrCreate(parentName));
    }
    template <class T>
    static std::vector<T*> Create(const std::string& path, SceneObject* parent, int count) {
        CloneUtils::TemplatePtr prefab = Load(path);
        return prefab ? CloneUtils::Clone<T>(prefab, parent, count) : std::vector<T*>();
    }

    static SceneObject& CreateEmptyObject(const std::string& name) { return SceneObject::Create(name); }

private:
    static CloneUtils::TemplatePtr Load(const std::string& path);
    static SceneObject& FindOrCreate(const std::string& name);
};
