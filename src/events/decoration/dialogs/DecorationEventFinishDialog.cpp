/*
 * Leads both buttons to the same Close as the back button, so listeners to CloseEvent can't tell
 * which one was used.
 */
#include "events/decoration/dialogs/DecorationEventFinishDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(DecorationEventFinishDialog, BaseDialog)
    .Needs("okButton", &DecorationEventFinishDialog::okButton)
    .Needs("closeButton", &DecorationEventFinishDialog::closeButton);

void DecorationEventFinishDialog::OnWake() {
    AddController(*okButton, [this] { Close(); });
    AddController(*closeButton, [this] { Close(); });
}
