#pragma once

#include "views/BaseDialog.h"

// Asks the designer for something. OK takes it and closes the dialog; all other ways out drop it.
class BaseRedactorDialog : public BaseDialog {
public:
    Ref<Button> closeButton;
    Ref<Button> cancelButton;  // missing where nothing can be taken back
    Ref<Button> okButton;

protected:
    void OnWake() override;  // overrides call it
    void OnBackButton() override { Close(); }
    void OnClickOk();
    virtual void OnConfirm() {}
};
