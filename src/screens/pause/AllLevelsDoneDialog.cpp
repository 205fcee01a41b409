/*
 * Wires both buttons of a plain notice to the same closing, so either of them does no more than
 * dismiss it.
 */
#include "screens/pause/AllLevelsDoneDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(AllLevelsDoneDialog, BaseDialog)
    .Needs("okButton", &AllLevelsDoneDialog::okButton)
    .Needs("closeButton", &AllLevelsDoneDialog::closeButton);

void AllLevelsDoneDialog::OnWake() {
    AddController(*okButton, [this] { Close(); });
    AddController(*closeButton, [this] { Close(); });
}
