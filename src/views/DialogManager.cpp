/*
 * Keeps the open dialogs in the order of their opening, and decides their sorting and which view
 * is active. Open sorts and shows a dialog, then lists it. CloseDialog only starts the hide, and
 * OnHidden takes the dialog off the list when the transition finishes; ForceClose and CloseAll
 * take it off first and run both hide steps at once.
 */
#include "views/DialogManager.h"

#include "engine/scene/Clock.h"
#include "engine/ui/Touches.h"
#include "views/UIManager.h"

std::vector<BaseDialog*> DialogManager::Dialogs() const {
    std::vector<BaseDialog*> open;
    for (const Ref<BaseDialog>& dialog : dialogs_)
        if (dialog) open.push_back(dialog.Get());
    return open;
}

void DialogManager::Open(BaseDialog& dialog, const std::string& name, const std::shared_ptr<TransitionBase>& transition,
                         float duration, DialogOrderLevel order) {
    int& lastOrder = dialogOrders_[static_cast<size_t>(order)];
    // The first Average dialog gets 51, the next 52, and closing doesn't lower the count. Low
    // dialogs all share 29.
    if (order != DialogOrderLevel::Low) ++lastOrder;
    SetSorting(dialog, lastOrder);
    transitionManager_.Show(dialog, transition, duration);
    if (dialog.deactivateBottomViews) {
        // The new dialog isn't listed yet, so the last one here is the one below it.
        if (auto open = Dialogs(); !open.empty()) open.back()->SetActive(false);
        if (BaseScreen* screen = UIManager::ScreenManager().CurrentScreen()) screen->SetActive(false);
        // The time is taken now, at the opening, and not when the show ends.
        dialog.OnShowEndEvent.Add(&dialog, [now = Clock::RealTime()](BaseView&) { Touches::LetTappingEnd(now); });
    }
    dialogs_.emplace_back(dialog);
    topDialog_ = dialog;
    DialogChanged(name);
}

void DialogManager::CloseDialog(BaseDialog* dialog, const std::shared_ptr<TransitionBase>& transition,
                                float hideDuration) {
    if (!dialog || dialog->IsClosing()) return;
    transitionManager_.Hide(*dialog, transition, hideDuration);
    transition->OnFinish.Add(dialog, [this, dialog](TransitionBase&) { OnHidden(*dialog); });
}

void DialogManager::OnHidden(BaseDialog& dialog) {
    std::erase(dialogs_, Ref(dialog));
    auto open = Dialogs();
    topDialog_ = open.empty() ? nullptr : open.back();
    ActivateTop();
    DialogClosed(TypeName(dialog));
}

void DialogManager::ActivateTop() const {
    auto open = Dialogs();
    BaseView* top = open.empty() ? nullptr : open.back();
    // The screen gets its turn only when no dialog is left.
    if (!top) top = UIManager::ScreenManager().CurrentScreen();
    if (top) top->SetActive(true);
}

void DialogManager::ForceClose(BaseDialog* dialog) {
    // Erasing also tells whether the dialog was listed, so a second call neither drops it nor
    // raises DialogClosed again.
    if (!dialog || std::erase(dialogs_, Ref(dialog)) == 0) return;
    Drop(*dialog);
    ActivateTop();
    DialogClosed(TypeName(*dialog));
}

void DialogManager::Drop(BaseDialog& dialog) {
    // Stops the running transition before HideEnd destroys the view it works on.
    transitionManager_.StopAllTweeners(dialog);
    dialog.HideBegin();
    dialog.HideEnd();
}

void DialogManager::CloseAll() {
    // Dialogs returns a list of its own, so dialogs_ can shrink during the loop.
    for (BaseDialog* dialog : Dialogs()) {
        if (std::erase(dialogs_, Ref(dialog)) == 0) continue;  // closed by one before it
        // Has to come before Drop, as HideBegin plays the closing sound by this type.
        dialog->soundsType = DialogSounds::None;
        Drop(*dialog);
        DialogClosed(TypeName(*dialog));
    }
}
