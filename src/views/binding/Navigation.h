#pragma once

#include "views/UIManager.h"
#include "views/binding/Listeners.h"

// A button that opens a dialog.
template <class T>
class NavDialog : public AutoListener {
public:
    explicit NavDialog(Button& button) : AutoListener(button, [] { UIManager::OpenDialog<T>(); }) {}
};

// A button that changes the screen.
template <class T>
class NavScreen : public AutoListener {
public:
    explicit NavScreen(Button& button) : AutoListener(button, [] { UIManager::ChangeScreen<T>(); }) {}
};
