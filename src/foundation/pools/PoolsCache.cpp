/*
 * Finds or makes the pool for a template's path and remembers which pool each object came from, so
 * that an object can be given back without its path. Pools are made by Cache ahead of time, or by
 * GetObject with a small size when a path is first asked for. Their containers hang under the
 * cache's own container, so destroying that one ends what is below it.
 */
#include "foundation/pools/PoolsCache.h"

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"

namespace {

constexpr int kSizeOfUnplannedPools = 2;

}  // namespace

PoolsCache::PoolsCache(const std::string& name, bool setLayer) : container_(SceneObject::Create(name)) {
    if (setLayer) container_->SetLayer(name);
}

void PoolsCache::Cache(const std::string& path, int size) {
    // The pool that is there stays as it is, and the new size isn't applied.
    if (pools_.contains(path))
        Log::Error("{} is in the pools of '{}' already.", path, container_->Name());
    else
        Add(path, size);
}

GameObjectPool* PoolsCache::Add(const std::string& path, int size) {
    // A path without a template is loaded once; after that it is answered from this set.
    if (missing_.contains(path)) return nullptr;
    auto prefab = Resources::Load<Template>(path);
    if (!prefab) {
        missing_.insert(path);
        return nullptr;
    }
    // The true lets the pool grow, so its GetObject finds or makes a copy and doesn't return null.
    // Pointers to the values of an unordered_map stay valid when it grows, which handedOut_
    // depends on.
    return &pools_.try_emplace(path, *container_, std::move(prefab), size, true).first->second;
}

SceneObject* PoolsCache::GetObject(const std::string& path) {
    auto known = pools_.find(path);
    GameObjectPool* pool = known != pools_.end() ? &known->second : Add(path, kSizeOfUnplannedPools);
    if (!pool) return nullptr;
    SceneObject* object = pool->GetObject();
    // The entry stays after the object is given back, and the next handing out writes the same
    // pool again.
    handedOut_[object] = pool;
    return object;
}

void PoolsCache::ReturnToContainer(SceneObject& object) {
    // Objects may come back after the container has been destroyed; there is nowhere left to put
    // them.
    if (!container_) return;
    auto from = handedOut_.find(&object);
    // Addresses stay in the map even when their objects are gone, so the pool itself has the last
    // word on whether the object is its own.
    if (from != handedOut_.end() && from->second->ReturnToContainer(object)) return;
    object.SetParent(container_.Get(), Keep::World);
}

void PoolsCache::Destroy() {
    if (container_) container_->Destroy();
}
