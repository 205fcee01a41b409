#pragma once

#include <memory>
#include <vector>

#include "debug/panel/TableItem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

// Makes a tab's rows, and keeps those that aren't needed for later.
class DebugItemsCreator : public Component {
public:
    std::shared_ptr<Template> row;
    Ref<SceneObject> container;

    template <class T>
    T& Create() {
        return *Take().Get<T>();
    }
    void Return(TableItem& item);
    void Clear();

private:
    SceneObject& Take();

    std::vector<Ref<SceneObject>> list_;
    std::vector<Ref<SceneObject>> cache_;
};
