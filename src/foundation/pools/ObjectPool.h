#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "foundation/utils/CompositeFormat.h"
#include "foundation/utils/Culture.h"

// The switch of all pools of plain objects: while it is off, what is given back is dropped.
struct ObjectPools {
    inline static bool globalEnabled = true;
};

// Plain objects made by a factory. The last one given back is the first handed out. Nothing uses it yet: scene objects
// have a PoolsCache.
template <class T>
class ObjectPool {
public:
    using Constructor = std::function<std::unique_ptr<T>()>;
    using Action = std::function<void(T&)>;

    bool enabled = true;
    Action resetAction;  // for each object that comes back, those made ahead included
    Action initAction;   // for each object that is handed out

    explicit ObjectPool(Constructor constructor, int instanceCount = 0) : constructor_(std::move(constructor)) {
        PrecacheObjects(instanceCount);
    }

    std::unique_ptr<T> GetObject() {
        std::unique_ptr<T> object;
        if (objects_.empty()) {
            object = constructor_();
        } else {
            object = std::move(objects_.back());
            objects_.pop_back();
        }
        if (initAction) initAction(*object);
        ++getCount_;
        return object;
    }

    void PutObject(std::unique_ptr<T> object) {
        if (!enabled || !ObjectPools::globalEnabled) return;
        ++putCount_;
        objects_.push_back(std::move(object));
        if (resetAction) resetAction(*objects_.back());
    }

    void PrecacheObjects(int countToPut) {
        for (int i = 0; i < countToPut; ++i) PutObject(constructor_());
    }

    int ObjectsCount() const { return static_cast<int>(objects_.size()); }
    std::string GetStats() const {
        return *Format(Culture::kInvariant, "size: {0}, get: {1}, put: {2}", ObjectsCount(), getCount_, putCount_);
    }

private:
    std::vector<std::unique_ptr<T>> objects_;
    Constructor constructor_;
    int getCount_ = 0;
    int putCount_ = 0;
};
