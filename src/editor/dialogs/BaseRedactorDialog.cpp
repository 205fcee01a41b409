/*
 * Wires the buttons that editor dialogs share: close and the optional cancel just close, while OK
 * confirms first.
 */
#include "editor/dialogs/BaseRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(BaseRedactorDialog, BaseDialog)
    .Needs("closeButton", &BaseRedactorDialog::closeButton)
    .Field("cancelButton", &BaseRedactorDialog::cancelButton)
    .Needs("okButton", &BaseRedactorDialog::okButton);

void BaseRedactorDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    if (cancelButton) AddController(*cancelButton, [this] { Close(); });
    AddController(*okButton, [this] { OnClickOk(); });
}

void BaseRedactorDialog::OnClickOk() {
    // Comes before Close, so that overrides read the fields while the dialog is still open.
    OnConfirm();
    Close();
}
