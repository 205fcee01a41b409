/*
 * Closes a dialog through CloseBy, which passes it to the dialog manager and lets later calls do
 * nothing; ForceClose doesn't ask isClosing_.
 */
#include "views/BaseDialog.h"

#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"

void BaseDialog::Close() { Close<AnimateTransition>(); }

void BaseDialog::CloseWith(Event<>& answer) {
    if (isClosing_) return;
    // Named with its class, so that an override of Close isn't run here.
    BaseDialog::Close();
    answer();
}

void BaseDialog::ForceClose() { UIManager::ForceCloseDialog(this); }

void BaseDialog::CloseBy(std::shared_ptr<TransitionBase> transition) {
    if (isClosing_) return;
    UIManager::DialogManager().CloseDialog(this, std::move(transition), UIManager::DIALOG_SHOW_DURATION);
    // Must follow CloseDialog, which does nothing for a dialog whose IsClosing is already true.
    isClosing_ = true;
}

COMPONENT(BaseDialog, BaseView)
    .Field("deactivateBottomViews", &BaseDialog::deactivateBottomViews)
    .Field("soundsType", &BaseDialog::soundsType)
    .Method("Close", static_cast<void (BaseDialog::*)()>(&BaseDialog::Close));
