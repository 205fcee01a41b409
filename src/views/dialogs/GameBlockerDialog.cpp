/*
 * Closes itself by a timer or by a condition, whichever comes first. The wait begins when the
 * dialog is fully shown.
 */
#include "views/dialogs/GameBlockerDialog.h"

#include "engine/scene/ComponentType.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(GameBlockerDialog, BaseDialog).Field("closeDelay", &GameBlockerDialog::closeDelay);

void GameBlockerDialog::OnShowEnd() {
    SetAutoClose(autoClose_);
    BaseDialog::OnShowEnd();
}

void GameBlockerDialog::SetAutoClose(bool on) {
    autoClose_ = on;
    // Stops the old wait, so that one at most is running. Switched on again after 6 of 10 seconds,
    // it closes at 16.
    wait_.Stop();
    if (on) wait_ = Start(CloseLater());
}

Routine GameBlockerDialog::CloseLater() {
    co_yield RealSeconds{closeDelay};
    OnAutoClose();
    Close();
}

void GameBlockerDialog::OnFrame() {
    BaseDialog::OnFrame();
    if (!closeCondition || !closeCondition()) return;
    // Cleared first, so that the event comes once although frames go on during the closing.
    closeCondition = nullptr;
    OnCloseConditionSuccess();
    Close();
}

void GameBlockerDialog::Close() {
    wait_.Stop();
    BaseDialog::Close<AlphaTransition>();
}
