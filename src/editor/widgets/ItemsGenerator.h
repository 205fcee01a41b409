#pragma once

#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"

class Template;

// Fills its object with copies of one template, a line or a cell each. They stay until Clear.
class ItemsGenerator : public Component {
public:
    std::shared_ptr<Template> item;

    // The component T of each copy.
    template <class T>
    std::vector<T*> Generate(int count) {
        std::vector<T*> items;
        for (SceneObject* copy : Copy(count)) items.push_back(copy->Get<T>());
        return items;
    }
    template <class T>
    T* Generate() {
        return Generate<T>(1).front();
    }
    // T shows an S: see DataContextItem.
    template <class T, class S>
    std::vector<T*> Generate(const std::vector<S>& data) {
        std::vector<T*> items = Generate<T>(static_cast<int>(data.size()));
        for (size_t i = 0; i < items.size(); ++i) items[i]->Initialize(data[i]);
        return items;
    }

    void Clear();

private:
    std::vector<SceneObject*> Copy(int count);

    std::vector<Ref<SceneObject>> objects_;
};
