#pragma once

#include <vector>

#include "debug/panel/DebugItemsCreator.h"

// A tab of the debug panel. Its rows live as long as it is seen.
class BaseDebugTab : public Component {
public:
    void UpdateItemsColor();  // every second of the rows that are seen is lighter

protected:
    void OnDisable() override { items_.clear(); }

    std::vector<Ref<TableItem>> items_;
};

// One that makes its rows itself.
class BaseCreatorTab : public BaseDebugTab {
public:
    Ref<DebugItemsCreator> itemsCreator;

protected:
    void OnEnable() override { Generate(); }
    void OnDisable() override;
    virtual void Generate() {}

    template <class T>
    T& GenerateItem() {
        T& item = itemsCreator->Create<T>();
        items_.emplace_back(item);
        return item;
    }
};
