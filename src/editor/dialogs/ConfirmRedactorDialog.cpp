#include "editor/dialogs/ConfirmRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(ConfirmRedactorDialog, BaseRedactorDialog).Needs("infoText", &ConfirmRedactorDialog::infoText);

void ConfirmRedactorDialog::Initialize(const std::string& text) { infoText->text = text; }

void ConfirmRedactorDialog::Close() { BaseRedactorDialog::Close<AlphaTransition>(); }

void ConfirmRedactorDialog::OnHideBegin() {
    BaseRedactorDialog::OnHideBegin();
    ConfirmEvent.Clear();
}
