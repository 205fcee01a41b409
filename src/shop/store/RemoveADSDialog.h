#pragma once

#include "views/BaseDialog.h"

// Tells that any purchase ends the advertisements, and leads to the shop.
class RemoveADSDialog : public BaseDialog {
public:
    Ref<Button> buttonClose;
    Ref<Button> buttonGoToShop;

    static void Init();  // after so many advertisements it waits among the dialogs of the screen

    void Close() override;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }

private:
    void GoToShop();
};
