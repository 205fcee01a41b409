#pragma once

#include <vector>

#include "debug/panel/BaseDebugTab.h"
#include "debug/panel/InfoButton.h"
#include "engine/scene/SceneObject.h"

// Of the panel's tabs one is seen.
class TabsChanger : public Component {
public:
    std::vector<Ref<BaseDebugTab>> tabs;
    std::vector<Ref<InfoButton>> buttons;  // one for each tab

    void SelectTab(int number);
    void SelectLastTab();  // as the panel was left
    void NextTab();
    template <class T>
    void OpenTab() {
        for (size_t i = 0; i < tabs.size(); ++i)
            if (dynamic_cast<T*>(tabs[i].Get())) return Show(i);
    }

protected:
    void OnWake() override;

private:
    void Show(size_t number);

    int currentTab_ = 0;
};
