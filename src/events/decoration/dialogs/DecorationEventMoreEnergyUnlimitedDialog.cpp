/*
 * Shows a time in textCount, in place of the number that the base class writes there when it is
 * initialized.
 */
#include "events/decoration/dialogs/DecorationEventMoreEnergyUnlimitedDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(DecorationEventMoreEnergyUnlimitedDialog, DecorationEventMoreEnergyFullDialog);

void DecorationEventMoreEnergyUnlimitedDialog::UpdateTimer(const std::string& time) const { textCount->text = time; }
