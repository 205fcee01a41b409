/*
 * Hands out row objects, from cache_ if it has any and as new copies otherwise. An object is
 * either in list_, in use, or in cache_, switched off.
 */
#include "debug/panel/DebugItemsCreator.h"

#include "engine/scene/ComponentType.h"

COMPONENT(DebugItemsCreator, Component)
    .Needs("row", &DebugItemsCreator::row)
    .Needs("container", &DebugItemsCreator::container);

SceneObject& DebugItemsCreator::Take() {
    if (cache_.empty()) {
        list_.emplace_back(row->Copy(container.Get()));
    } else {
        list_.push_back(cache_.back());
        cache_.pop_back();
        // A reused object still has its old place among the children; it goes to the end, as a new
        // copy would.
        list_.back()->SetSiblingIndex(static_cast<int>(container->Children().size()));
        list_.back()->SetActive(true);
    }
    return *list_.back();
}

void DebugItemsCreator::Return(TableItem& item) {
    // Left in list_, it would be cached a second time by Clear.
    std::erase(list_, Ref(item.Object()));
    item.Object().SetActive(false);
    cache_.emplace_back(item.Object());
}

void DebugItemsCreator::Clear() {
    for (const Ref<SceneObject>& one : list_) {
        if (!one) continue;  // the whole panel goes
        one->SetActive(false);
        cache_.push_back(one);
    }
    list_.clear();
}
