/*
 * Puts the caller's text into a dialog that asks for a plain yes or no.
 */
#include "editor/dialogs/ConfirmRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(ConfirmRedactorDialog, BaseRedactorDialog).Needs("infoText", &ConfirmRedactorDialog::infoText);

void ConfirmRedactorDialog::Initialize(const std::string& text) { infoText->text = text; }
