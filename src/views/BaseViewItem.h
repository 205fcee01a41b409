#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/scene/Component.h"
#include "views/BaseViewController.h"

// A part of a view: a line of a list, a panel, a button. Its controllers are subscribed while it is on.
class BaseViewItem : public Component {
public:
    void AddController(std::shared_ptr<BaseViewController> controller) { processor_.AddItem(std::move(controller)); }

protected:
    void OnEnable() override { processor_.Subscribe(); }  // overrides call these
    void OnDisable() override { processor_.Unsubscribe(); }
    void OnFrame() override { processor_.Update(); }

private:
    ViewProcessor processor_;
};

// A part that shows something, and hands it to the parts that it has itself.
template <class T>
class DataContextItem : public BaseViewItem {
public:
    void Initialize(T data) {
        contextData = std::move(data);
        for (const Ref<DataContextItem>& panel : panels_) panel->Initialize(contextData);
        OnInitialize();
    }
    void AddContextPanel(DataContextItem& child) { panels_.emplace_back(child); }

    T contextData{};

protected:
    virtual void OnInitialize() {}

private:
    std::vector<Ref<DataContextItem>> panels_;
};
