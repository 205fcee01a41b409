#pragma once

#include <string>

#include "events/decoration/dialogs/DecorationEventMoreEnergyFullDialog.h"

// Energy is unlimited for some time, which its opener keeps up to date.
class DecorationEventMoreEnergyUnlimitedDialog : public DecorationEventMoreEnergyFullDialog {
public:
    void UpdateTimer(const std::string& time) const;
};
