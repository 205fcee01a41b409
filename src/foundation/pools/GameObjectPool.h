#pragma once

#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

class Template;

// Copies of one template that come and go often. A copy is free as soon as its own active flag is off: whoever is done
// with one switches it off and then hands it back. Copies live as long as the pool's container.
class GameObjectPool {
public:
    GameObjectPool(SceneObject& root, std::shared_ptr<const Template> prefab, int size, bool autoSize);

    // One more copy, on or off as the template is.
    SceneObject& AddObject();
    // The first free copy, switched on. When there is none: a new one as it comes from AddObject, or none unless the
    // pool may grow.
    SceneObject* GetObject();
    // False for an object of somebody else. Its place in the world stays.
    bool ReturnToContainer(SceneObject& object);

    const std::vector<Ref<SceneObject>>& Objects() const { return objects_; }

private:
    std::vector<Ref<SceneObject>> objects_;
    std::shared_ptr<const Template> prefab_;
    Ref<SceneObject> container_;
    bool autoSize_;
};
