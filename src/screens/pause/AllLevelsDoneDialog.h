#pragma once

#include "views/BaseDialog.h"

// There are no more levels for now.
class AllLevelsDoneDialog : public BaseDialog {
public:
    Ref<Button> okButton;
    Ref<Button> closeButton;

protected:
    void OnWake() override;
    void OnShowBegin() override {}  // without a sound
    void OnBackButton() override { Close(); }
};
