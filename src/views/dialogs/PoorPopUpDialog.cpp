/*
 * Puts the translation of a key into the dialog, then calls OnInitialize, so subclasses do their
 * own setup with the text already in place.
 */
#include "views/dialogs/PoorPopUpDialog.h"

#include "engine/scene/ComponentType.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(PoorPopUpDialog, BaseDialog).Needs("infoText", &PoorPopUpDialog::infoText);

void PoorPopUpDialog::Initialize(const std::string& infoKey) {
    infoText->originText = infoKey;
    infoText->ApplyTranslations();
    OnInitialize();
}
