/*
 * Shows or hides a permanent panel according to the view on top. Changes of screen and dialog and
 * the closing of a dialog all end in OnViewChanged, which hides at once but shows after a short
 * delay. Each new change drops a show that is still waiting, so the last view decides.
 */
#include "screens/panels/PanelOfView.h"

#include <algorithm>
#include <utility>

#include "engine/scene/ComponentType.h"
#include "foundation/pools/DelayedCalls.h"
#include "screens/map/MainMenuScreen.h"
#include "views/UIManager.h"

COMPONENT(PanelOfView, BasePermanentView);

namespace {

constexpr float kShowDelay = 0.2f;  // in which another dialog may follow the closed one

}  // namespace

void PanelOfView::OnViewCreated() {
    auto changed = [this](const std::string& view) { OnViewChanged(view); };
    UIManager::ScreenManager().ScreenChanged.Add(this, changed);
    UIManager::DialogManager().DialogChanged.Add(this, changed);
    // The closed dialog's name says nothing about what is on top now, so that is looked up.
    UIManager::DialogManager().DialogClosed.Add(this, [this](const std::string&) { UpdateForCurrentView(); });
}

void PanelOfView::UpdateForCurrentView() {
    auto dialogs = UIManager::DialogManager().Dialogs();
    const BaseView* top = UIManager::ScreenManager().CurrentScreen();
    if (!dialogs.empty()) top = dialogs.back();
    if (top) OnViewChanged(TypeName(*top));
}

bool PanelOfView::IsMapBusy() {
    const auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    return map && map->IsBusyForChildDialogsChange();
}

void PanelOfView::OnViewChanged(const std::string& view) {
    bool shown = std::ranges::find(views_, view) != views_.end();
    // If one dialog closes and another opens 0.1 seconds later, the show is dropped here before
    // its 0.2 seconds are over, and the panel doesn't flash up in between.
    DropPendingShow();
    if (!shown && Active()) Hide();
    if (!shown || Active()) return;
    pendingShow_ = DelayedCalls::AddDelayedAction(this, [this] { Show(); }, kShowDelay);
}

void PanelOfView::DropPendingShow() { DelayedCalls::CancelAction(std::exchange(pendingShow_, 0)); }

// A show and a hide of the same panel must not run against each other, so both begin with this.
void PanelOfView::CancelTransition() const {
    for (const auto& transition : UIManager::PermanentViewManager().ActiveTransition())
        if (transition->View() == this) return transition->Cancel();
}

void PanelOfView::Show() {
    CancelTransition();
    UIManager::ShowPermanentView<AnimateTransition>(*this);
}

void PanelOfView::Hide() {
    DropPendingShow();
    CancelTransition();
    UIManager::HidePermanentView<AnimateTransition>(*this);
}
