#pragma once

#include "views/BaseDialog.h"

class Label;

// How much energy the player has, and nothing to do about it: it is full. The dialogs of its family say more.
class DecorationEventMoreEnergyFullDialog : public DataContextDialog<int> {
public:
    Ref<Button> btnOk;
    Ref<Button> btnClose;
    Ref<Label> textCount;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};
