/*
 * Explains the chest's goal: the number given on opening is filled into the translated
 * description, and the close or back button dismisses it.
 */
#include "screens/chests/StarChestHelperDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"

COMPONENT(StarChestHelperDialog, BaseView)
    .Needs("descriptionTranslation", &StarChestHelperDialog::descriptionTranslation)
    .Needs("closeButton", &StarChestHelperDialog::closeButton);

void StarChestHelperDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
}

void StarChestHelperDialog::OnInitialize() { descriptionTranslation->ApplyTranslations({contextData}); }
