#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/scene/CastTo.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

enum class Search { Active, All };  // All: inactive objects, too
enum class Keep { Local, World };   // which placement stays when the parent changes

// A node of the scene tree: a name, a place, components and children. Destroying one destroys all below it.
class SceneObject final : public Referable {
public:
    static SceneObject& Create(std::string name = "Object", SceneObject* parent = nullptr);

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    const std::string& Layer() const { return layer_; }  // which cameras see it
    void SetLayer(std::string layer) { layer_ = std::move(layer); }

    bool ActiveSelf() const { return activeSelf_; }
    bool Active() const { return active_; }  // itself and all its parents
    void SetActive(bool active);

    SceneObject* Parent() const { return parent_; }
    void SetParent(SceneObject* parent, Keep keep = Keep::Local);
    const std::vector<SceneObject*>& Children() const { return children_; }
    int SiblingIndex() const;
    void SetSiblingIndex(int index);               // beyond the end: last
    bool IsUnder(const SceneObject& other) const;  // or is it
    // By name or by path ("title/Text"), inactive ones included; none when there is none.
    SceneObject* Find(std::string_view path) const;

    // Stays when everything else goes with a change of scene. Holds for objects at the top of the tree.
    void SetSurvives(bool survives) { survives_ = survives; }
    bool Survives() const { return survives_; }

    void Destroy();

    template <std::derived_from<Component> T, class... Args>
    T& Add(Args&&... args) {
        T* component = new T(std::forward<Args>(args)...);
        Attach(component);
        return *component;
    }
    template <std::derived_from<Component> T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    const std::vector<Component*>& Components() const { return components_; }

    // Look-ups take base types and interfaces, too, and go in the order of adding, and of the tree.
    template <class T>
    T* Get() const {
        for (Component* component : components_)
            if (T* found = Cast<T>(component)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> found;
        Collect(found);
        return found;
    }
    template <class T>
    T* GetInChildren(Search search = Search::Active) const {  // itself first
        if (search == Search::Active && !active_) return nullptr;
        if (T* found = Get<T>()) return found;
        for (SceneObject* child : children_)
            if (T* found = child->GetInChildren<T>(search)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllInChildren(Search search = Search::Active) const {
        std::vector<T*> found;
        CollectBelow(found, search);
        return found;
    }
    template <class T>
    T* GetInParents(Search search = Search::Active) const {  // itself first
        for (const SceneObject* object = this; object; object = object->parent_)
            if (search == Search::All || object->active_)
                if (T* found = object->Get<T>()) return found;
        return nullptr;
    }

    // Calls the registered method of that name on every component that has one; false when none has.
    bool Send(std::string_view method, const std::string& argument = {});

    Transform transform{*this};

private:
    SceneObject() = default;
    ~SceneObject() override = default;

    template <class T>
    static T* Cast(Component* component) {
        if constexpr (std::same_as<T, Component>)
            return component;
        else
            return CastTo<T>(component);
    }
    template <class T>
    void Collect(std::vector<T*>& found) const {
        for (Component* component : components_)
            if (T* one = Cast<T>(component)) found.push_back(one);
    }
    template <class T>
    void CollectBelow(std::vector<T*>& found, Search search) const {
        if (search == Search::Active && !active_) return;
        Collect(found);
        for (SceneObject* child : children_) child->CollectBelow(found, search);
    }

    void Attach(Component* component);
    void Join(SceneObject* parent);
    void Leave();
    void SpreadActive(bool parentActive);
    void Settle();
    void Wake();
    void Toggle(Component& component);

    std::string name_;
    std::string layer_ = "Default";
    SceneObject* parent_ = nullptr;
    std::vector<SceneObject*> children_;
    std::vector<Component*> components_;
    bool activeSelf_ = true;
    bool active_ = false;
    bool asleep_ = false;  // being built from a template
    bool survives_ = false;
    bool dying_ = false;

    friend class Component;
    friend class Scene;
    friend class Template;
};

inline Transform& Component::Place() const { return object_->transform; }

template <class T>
T* Component::Get() const {
    return object_->Get<T>();
}
