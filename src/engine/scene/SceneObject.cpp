/*
 * Keeps the scene tree and decides when component hooks run. A change of activity or parent goes
 * in two passes: SpreadActive first writes the effective flag of the object and all below it
 * without calling any hook, then Settle walks the same objects and lets Wake and Toggle call the
 * hooks. Hooks thus see a tree whose flags already agree. Join and Leave keep parent_ and the
 * sibling list in step, with top objects listed in Scene instead.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Scene.h"

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
    auto* object = new SceneObject;
    object->name_ = std::move(name);
    if (parent) object->layer_ = parent->layer_;
    object->Join(parent);
    object->SpreadActive(!parent || parent->active_);
    return *object;
}

void SceneObject::Join(SceneObject* parent) {
    parent_ = parent;
    (parent ? parent->children_ : Scene::RootList()).push_back(this);
    Scene::MarkChanged();
}

void SceneObject::Leave() {
    std::erase(parent_ ? parent_->children_ : Scene::RootList(), this);
    parent_ = nullptr;
    Scene::MarkChanged();
}

void SceneObject::SetActive(bool active) {
    // Compares the object's own wish, not the effective state. Under an inactive parent the wish
    // is only stored, and takes effect when the parent's SpreadActive comes by.
    if (activeSelf_ == active || !Alive()) return;
    activeSelf_ = active;
    if (parent_ && !parent_->active_) return;
    SpreadActive(true);
    Settle();
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
    if (parent == parent_ || !Alive()) return;
    // IsUnder also holds for the object itself, so this refuses both itself and its descendants;
    // either would close the tree into a ring.
    if (parent && parent->IsUnder(*this)) {
        Log::Error("'{}' can't move under '{}', which is below it.", name_, parent->name_);
        return;
    }
    // World values have to be read before Leave, while the old parent still counts.
    Vec3 position = transform.Position();
    Quaternion rotation = transform.Rotation();
    Vec3 scale = transform.Scale();
    Leave();
    Join(parent);
    transform.MarkResized();
    if (keep == Keep::World) {
        Vec3 outer = parent ? parent->transform.Scale() : Vec3(1, 1, 1);
        // World scale 2 under a parent of scale 4 becomes local 0.5; a flat parent axis gives 0
        // instead of a division by zero.
        auto divide = [](float a, float b) { return b == 0 ? 0 : a / b; };
        transform.SetLocalScale({divide(scale.x, outer.x), divide(scale.y, outer.y), divide(scale.z, outer.z)});
        transform.SetRotation(rotation);
        transform.SetPosition(position);
    }
    SpreadActive(!parent || parent->active_);
    Settle();
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = parent_ ? parent_->children_ : Scene::Roots();
    return static_cast<int>(std::ranges::find(siblings, this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto& siblings = parent_ ? parent_->children_ : Scene::RootList();
    std::erase(siblings, this);
    // Clamped after the removal, so the index counts the other siblings: in A B C, moving A to 2
    // or to 9 gives B C A.
    index = std::clamp(index, 0, static_cast<int>(siblings.size()));
    siblings.insert(siblings.begin() + index, this);
    Scene::MarkChanged();
}

bool SceneObject::IsUnder(const SceneObject& other) const {
    const SceneObject* object = this;
    while (object && object != &other) object = object->parent_;
    return object != nullptr;
}

SceneObject* SceneObject::Find(std::string_view path) const {
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    for (SceneObject* child : children_) {
        if (child->name_ != first) continue;
        if (slash == std::string_view::npos) return child;
        // When the rest of the path fails below this child, the search goes on with later siblings
        // of the same name.
        if (SceneObject* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

void SceneObject::Destroy() { Scene::DestroyObject(*this); }

bool SceneObject::Send(std::string_view method, const std::string& argument) {
    bool answered = false;
    // Walks a copy, since a called method may add components and so move the list's storage.
    auto snapshot = components_;
    for (Component* component : snapshot) {
        const ComponentType* type = ComponentType::Of(*component);
        const ComponentType::Method* found = type ? type->FindMethod(method) : nullptr;
        if (!found) continue;
        answered = true;
        Scene::Guard(*component, method, [&] { found->call(*component, argument); });
    }
    return answered;
}

void SceneObject::Attach(Component* component) {
    component->object_ = this;
    component->objectMemory_ = Hold<SceneObject>(this);
    components_.push_back(component);
    Scene::MarkChanged();
    // Waking comes before Toggle, which turns on only what has woken.
    if (active_ && !asleep_) Wake();
    Toggle(*component);
}

void SceneObject::SpreadActive(bool parentActive) {
    active_ = parentActive && activeSelf_ && !asleep_;
    Scene::MarkChanged();
    for (SceneObject* child : children_) child->SpreadActive(active_);
}

void SceneObject::Settle() {
    // Hooks may switch things on and off again meanwhile. Each step looks at how things are when it runs, so an outer
    // pass changes nothing that an inner one has settled.
    if (active_) Wake();
    // By index, with the size read anew each time, because hooks may add components.
    for (size_t i = 0; i < components_.size(); ++i) Toggle(*components_[i]);
    if (children_.empty()) return;
    auto snapshot = children_;
    for (SceneObject* child : snapshot) child->Settle();
}

void SceneObject::Wake() {
    for (size_t i = 0; i < components_.size() && active_; ++i) {
        Component& component = *components_[i];
        if (component.woken_) continue;
        // Set before the call, so that a nested Wake doesn't run the hook twice.
        component.woken_ = true;
        Scene::Guard(component, "OnWake", [&] { component.OnWake(); });
    }
}

void SceneObject::Toggle(Component& component) {
    // Also done when on_ stays as it is; disabling just the component doesn't get here.
    if (!active_) Routines::StopAll(component);
    bool on = active_ && component.enabled_ && component.woken_ && !component.dead_;
    if (component.on_ == on) return;
    component.on_ = on;
    Scene::MarkChanged();
    if (on) {
        Scene::Enlist(component);
        Scene::Guard(component, "OnEnable", [&] { component.OnEnable(); });
    } else {
        Scene::Guard(component, "OnDisable", [&] { component.OnDisable(); });
    }
}
