#pragma once

#include <string>
#include <unordered_map>
#include <unordered_set>

#include "foundation/pools/GameObjectPool.h"

// Pools by the path of their templates, under one object at the top of the scene. The board has one for each level.
class PoolsCache {
public:
    // With `setLayer` the container is on the layer of its own name.
    explicit PoolsCache(const std::string& name, bool setLayer = false);

    // Makes copies ahead of their use. Once for each path, before the first GetObject of it.
    void Cache(const std::string& path, int size);

    // None when there is no template at the path.
    SceneObject* GetObject(const std::string& path);
    template <class T>
    T* GetObject(const std::string& path) {
        SceneObject* object = GetObject(path);
        return object ? object->Get<T>() : nullptr;
    }

    // For an object that was switched off before. One that isn't from here moves under the container itself.
    void ReturnToContainer(SceneObject& object);

    // Ends every copy that is in its pool; the cache isn't used after that.
    void Destroy();

    SceneObject* Container() const { return container_.Get(); }  // none once it is destroyed

private:
    GameObjectPool* Add(const std::string& path, int size);

    std::unordered_map<std::string, GameObjectPool> pools_;
    std::unordered_set<std::string> missing_;  // templates that were looked for once
    std::unordered_map<const SceneObject*, GameObjectPool*> handedOut_;
    Ref<SceneObject> container_;
};
