#include "editor/dialogs/InfoRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(InfoRedactorDialog, BaseDialog)
    .Needs("closeButton", &InfoRedactorDialog::closeButton)
    .Needs("okButton", &InfoRedactorDialog::okButton)
    .Needs("infoText", &InfoRedactorDialog::infoText);

void InfoRedactorDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*okButton, [this] { Close(); });
}

void InfoRedactorDialog::Initialize(const std::string& text) { infoText->text = text; }

void InfoRedactorDialog::Close() { BaseDialog::Close<AlphaTransition>(); }

void InfoRedactorDialog::OnHideEnd() {
    BaseDialog::OnHideEnd();
    CloseEvent();
    CloseEvent.Clear();
}
