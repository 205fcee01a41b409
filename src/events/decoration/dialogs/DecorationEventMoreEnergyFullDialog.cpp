/*
 * Writes the energy count from contextData as plain digits and closes on either of its buttons. A
 * derived dialog that overrides OnWake or OnInitialize has to call these versions too, or it loses
 * the buttons or the count.
 */
#include "events/decoration/dialogs/DecorationEventMoreEnergyFullDialog.h"

#include <string>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(DecorationEventMoreEnergyFullDialog, BaseDialog)
    .Needs("btnOk", &DecorationEventMoreEnergyFullDialog::btnOk)
    .Needs("btnClose", &DecorationEventMoreEnergyFullDialog::btnClose)
    .Needs("textCount", &DecorationEventMoreEnergyFullDialog::textCount);

void DecorationEventMoreEnergyFullDialog::OnWake() {
    AddController(*btnOk, [this] { Close(); });
    AddController(*btnClose, [this] { Close(); });
}

void DecorationEventMoreEnergyFullDialog::OnInitialize() { textCount->text = std::to_string(contextData); }
