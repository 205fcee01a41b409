/*
 * Keeps copies of a template under a container object and hands out one that is switched off. The
 * active flag alone tells whether a copy is free; ReturnToContainer changes the parent and leaves
 * the flag as it is. The list of copies doesn't shrink, which keeps their numbers unique.
 */
#include "foundation/pools/GameObjectPool.h"

#include <algorithm>
#include <utility>

#include "engine/scene/Template.h"

// The container takes its name from prefab_, not from the parameter, which has been moved from by
// then. This needs prefab_ to be declared before container_, because members are initialized in
// the order of their declaration.
GameObjectPool::GameObjectPool(SceneObject& root, std::shared_ptr<const Template> prefab, int size, bool autoSize)
    : prefab_(std::move(prefab)), container_(SceneObject::Create(prefab_->Name(), &root)), autoSize_(autoSize) {
    // A negative size cast to size_t would be a huge number and make reserve throw; with max it
    // gives an empty pool.
    objects_.reserve(static_cast<size_t>(std::max(size, 0)));
    for (int i = 0; i < size; ++i) AddObject().SetActive(false);
}

SceneObject& GameObjectPool::AddObject() {
    SceneObject& copy = prefab_->Copy(&*container_);
    // The number is the count before this copy is added: a template named Box gives Box0, Box1,
    // Box2.
    copy.SetName(prefab_->Name() + std::to_string(objects_.size()));
    copy.SetLayer(container_->Layer());
    objects_.emplace_back(copy);
    return copy;
}

SceneObject* GameObjectPool::GetObject() {
    for (const Ref<SceneObject>& object : objects_) {
        // A copy that was destroyed elsewhere leaves an empty reference in the list, which is
        // passed over.
        if (!object || object->ActiveSelf()) continue;
        object->SetActive(true);
        return object.Get();
    }
    return autoSize_ ? &AddObject() : nullptr;
}

bool GameObjectPool::ReturnToContainer(SceneObject& object) {
    // Looks through all copies, so the cost grows with the pool.
    if (std::ranges::find(objects_, &object) == objects_.end()) return false;
    object.SetParent(&*container_, Keep::World);
    return true;
}
