#pragma once

#include "screens/prefail/PrefailDialog.h"

// Out of moves in the kitchen: who gives up loses a hat.
class KitchenPreDefeatDialog : public PrefailDialog {
protected:
    void OnInitialize() override;
};
