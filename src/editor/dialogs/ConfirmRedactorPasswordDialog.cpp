/*
 * Makes consent depend on a typed code: the base's confirm event goes out if the input equals the
 * one in the settings, otherwise an info dialog opens.
 */
#include "editor/dialogs/ConfirmRedactorPasswordDialog.h"

#include "data/AppSettings.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Touches.h"
#include "views/UIManager.h"

COMPONENT(ConfirmRedactorPasswordDialog, ConfirmRedactorDialog)
    .Needs("inputField", &ConfirmRedactorPasswordDialog::inputField);

void ConfirmRedactorPasswordDialog::OnShowEnd() {
    ConfirmRedactorDialog::OnShowEnd();
    // Lets typing begin without a click into the field.
    Touches::Select(&inputField->Object());
}

// Whoever has typed the code needs no mouse.
void ConfirmRedactorPasswordDialog::OnFrame() {
    ConfirmRedactorDialog::OnFrame();
    // Once the dialog is closing, another press of Enter doesn't confirm again.
    if (Active() && !IsClosing() && Input::WentDown(Key::Enter)) OnClickOk();
}

void ConfirmRedactorPasswordDialog::OnConfirm() {
    if (IsPasswordCorrect())
        ConfirmRedactorDialog::OnConfirm();
    else
        UIManager::OpenDialog<InfoRedactorDialog>()->Initialize("Incorrect password!");
}

bool ConfirmRedactorPasswordDialog::IsPasswordCorrect() const {
    const std::string& code = AppSettings::Instance().productionAccessPassword;
    // With no code configured nothing matches, not even an input left empty.
    return !code.empty() && inputField->Text() == code;
}
