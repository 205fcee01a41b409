#pragma once

#include "debug/panel/TabsChanger.h"

class Button;
class Label;

// The debug panel: what runs here, and the tabs.
class DebugTabs : public Component {
public:
    Ref<Label> version;
    Ref<Label> playerIdText;
    Ref<Button> closeButton;
    Ref<Button> changeButton;
    Ref<TabsChanger> tabsChanger;

    template <class T>
    void OpenTab() {
        tabsChanger->OpenTab<T>();
    }

protected:
    void OnWake() override;
};
