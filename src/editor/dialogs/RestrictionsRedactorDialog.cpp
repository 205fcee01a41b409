/*
 * Shows the text of the checks with a face that fits it.
 */
#include "editor/dialogs/RestrictionsRedactorDialog.h"

#include "engine/scene/ComponentType.h"

COMPONENT(RestrictionsRedactorDialog, InfoRedactorDialog)
    .Needs("smile", &RestrictionsRedactorDialog::smile)
    .Needs("sad", &RestrictionsRedactorDialog::sad);

void RestrictionsRedactorDialog::Initialize(const std::string& text) {
    InfoRedactorDialog::Initialize(text);
    // An empty text means no complaints, so exactly one face is on.
    smile->SetActive(text.empty());
    sad->SetActive(!text.empty());
}
