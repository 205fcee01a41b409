/*
 * Shows a text and fires CloseEvent when hiding has ended, whichever button closed it.
 */
#include "editor/dialogs/InfoRedactorDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(InfoRedactorDialog, BaseRedactorDialog).Needs("infoText", &InfoRedactorDialog::infoText);

void InfoRedactorDialog::Initialize(const std::string& text) { infoText->text = text; }

void InfoRedactorDialog::OnHideEnd() {
    // The base finishes its own part before listeners are called.
    BaseRedactorDialog::OnHideEnd();
    CloseEvent();
}
