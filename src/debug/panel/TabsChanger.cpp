/*
 * Keeps one tab active with its button lit, and remembers its number in the Store. Clicks, the
 * stored number and NextTab all go through SelectTab, which clamps, stores and then shows. OpenTab
 * goes straight to Show, and so leaves the stored choice as it was.
 */
#include "debug/panel/TabsChanger.h"

#include <algorithm>

#include "engine/base/Store.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(TabsChanger, Component).Needs("tabs", &TabsChanger::tabs).Needs("buttons", &TabsChanger::buttons);

namespace {

constexpr const char* kLastOpenTab = "DebugTools_LastOpenTab";
constexpr int kFirstTab = 1;

}  // namespace

void TabsChanger::OnWake() {
    for (size_t i = 0; i < buttons.size(); ++i)
        buttons[i]->Button().OnClick.Add(this, [this, i] { SelectTab(static_cast<int>(i)); });
}

void TabsChanger::SelectLastTab() { SelectTab(Store::GetInt(kLastOpenTab, kFirstTab)); }

void TabsChanger::SelectTab(int number) {
    // A stored number may lie outside the tabs of this panel: with 4 tabs, 7 becomes 3. There must
    // be at least one tab, or the bounds cross.
    currentTab_ = std::clamp(number, 0, static_cast<int>(tabs.size()) - 1);
    Store::SetInt(kLastOpenTab, currentTab_);
    Show(static_cast<size_t>(currentTab_));
}

void TabsChanger::NextTab() { SelectTab((currentTab_ + 1) % static_cast<int>(tabs.size())); }

// Buttons are matched to tabs by index, so there must be no fewer of them than tabs.
void TabsChanger::Show(size_t number) {
    for (size_t i = 0; i < tabs.size(); ++i) {
        tabs[i]->Object().SetActive(i == number);
        buttons[i]->SetIsActive(i == number);
    }
}
