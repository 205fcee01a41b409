#pragma once

#include "debug/panel/DebugOverlay.h"
#include "debug/panel/DebugTabs.h"

// What is seen of the debug tools: the indicator for the whole run, and the panel, which is made anew at each opening.
class DebugUI {
public:
    void Initialize();

    void Show();
    void Hide();
    bool IsShown() const { return static_cast<bool>(debugTabs_); }
    void ShowConsole();  // in the panel that is open
    void ReDraw();       // the actions tab, after a change of its page

private:
    template <class T>
    Ref<T> Spawn(const char* path);

    Ref<SceneObject> container_;
    Ref<DebugTabs> debugTabs_;
    Ref<DebugOverlay> debugOverlay_;
};
