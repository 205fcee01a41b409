/*
 * Shows the text for the key given to Initialize until the player closes it.
 */
#include "views/dialogs/InfoDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(InfoDialog, BaseDialog)
    .Needs("textTranslatorMessage", &InfoDialog::textTranslatorMessage)
    .Needs("buttonOk", &InfoDialog::buttonOk);

void InfoDialog::OnWake() {
    AddController(*buttonOk, [this] { Close(); });
}

void InfoDialog::OnInitialize() {
    // The key has to be in place before ApplyTranslations, which would otherwise translate the
    // former one.
    textTranslatorMessage->originText = contextData;
    textTranslatorMessage->ApplyTranslations();
}
