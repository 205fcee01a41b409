/*
 * Opens a dialog with one translated message and a button that closes it, and runs an optional
 * action on closing. NoInternetDialog is the same with a fixed message, which it sets itself as it
 * begins to show.
 */
#include "views/dialogs/OkDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/UIManager.h"
#include "views/transitions/AnimateTransition.h"

COMPONENT(OkDialog, BaseDialog).Needs("okButton", &OkDialog::okButton).Needs("infoText", &OkDialog::infoText);
COMPONENT(NoInternetDialog, OkDialog);

OkDialog* OkDialog::Tell(LocalizationFieldKey text) {
    auto* dialog = UIManager::OpenDialog<OkDialog>();
    // Opening may give no dialog; callers get that null too and must check it before they set a
    // close action.
    if (dialog) dialog->Initialize(text);
    return dialog;
}

void OkDialog::OnWake() {
    AddController(*okButton, [this] { Close(); });
}

void OkDialog::OnInitialize() {
    infoText->SetKey(contextData);
    infoText->ApplyTranslations();
}

void OkDialog::Close() {
    // A second call during the transition ends here, so the action doesn't run twice for one
    // closing.
    if (IsClosing()) return;
    BaseDialog::Close<AnimateTransition>();
    if (onCloseAction_) onCloseAction_();
}

void NoInternetDialog::OnShowBegin() {
    OkDialog::OnShowBegin();
    Initialize(LocalizationFieldKey::TXT_NoInternet);
}
