#pragma once

#include "screens/gifts/LevelUpGiftDialog.h"

// Hammers have filled a chest: it flies out of the location, opens, and stands there again when the dialog closes.
class DecorationEventChestGiftDialog : public LevelUpGiftDialog {
public:
    void SetChest(int chest) const;  // from 0; to be called before Initialize

protected:
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }
};
