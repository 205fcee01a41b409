#pragma once

#include <memory>
#include <utility>
#include <vector>

// Ties something of a view to what it shows or does, for as long as the view is shown.
class BaseViewController {
public:
    virtual ~BaseViewController() = default;
    virtual void Subscribe() {}
    virtual void Unsubscribe() {}
    virtual void Update() {}  // each frame, also while it isn't subscribed
};

// The controllers of a view, or of a part of one, in the order in which they came.
class ViewProcessor {
public:
    void AddItem(std::shared_ptr<BaseViewController> item) { items_.push_back(std::move(item)); }

    void Subscribe() const { ForEach(&BaseViewController::Subscribe); }
    void Unsubscribe() const { ForEach(&BaseViewController::Unsubscribe); }
    void Update() const { ForEach(&BaseViewController::Update); }

private:
    void ForEach(void (BaseViewController::*call)()) const {
        for (size_t i = 0; i < items_.size(); ++i) (*items_[i].*call)();  // some may come meanwhile
    }

    std::vector<std::shared_ptr<BaseViewController>> items_;
};
