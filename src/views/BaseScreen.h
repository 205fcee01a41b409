#pragma once

#include <utility>

#include "views/BaseView.h"

// Fills the window. One at a time.
class BaseScreen : public BaseView {};

// A screen that shows something: its opener hands that over by Initialize.
template <class T>
class DataContextScreen : public BaseScreen {
public:
    void Initialize(T data) {
        contextData = std::move(data);
        OnInitialize();
    }

    T contextData{};

protected:
    virtual void OnInitialize() {}
};

// Marks a screen that covers the current one, ends that itself, and brings up the next by ForceChangeToScreen.
class ILoaderScreen {};
