/*
 * Keeps the close button off while the dialog moves in or out, so it can be pressed only while the
 * dialog stands. It goes off before the base class begins a move, and comes on after OnShowEnd.
 */
#include "screens/chests/StarHelperDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(StarHelperDialog, BaseView).Needs("closeButton", &StarHelperDialog::closeButton);

void StarHelperDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
}

void StarHelperDialog::OnShowBegin() {
    closeButton->Object().SetActive(false);
    BaseDialog::OnShowBegin();
}

void StarHelperDialog::OnShowEnd() {
    BaseDialog::OnShowEnd();
    closeButton->Object().SetActive(true);
}

void StarHelperDialog::OnHideBegin() {
    closeButton->Object().SetActive(false);
    BaseDialog::OnHideBegin();
}
