#pragma once

#include "views/BaseDialog.h"

// A dialog of the level editor. OK takes what was asked for and closes it; all other ways out drop that.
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
