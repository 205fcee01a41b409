#pragma once

#include "screens/gifts/LevelUpGiftDialog.h"

// The gift on the way to a full star chest. It is granted as the dialog opens.
class StarChestGiftDialog : public LevelUpGiftDialog {
protected:
    void OnInitialize() override;
};
