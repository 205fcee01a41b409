#pragma once

#include "screens/prelevel/PreLevelDialog.h"

// Before a level of the kitchen.
class KitchenPreLevelDialog : public PreLevelDialog {
protected:
    int ShownNumber() const override;
};
