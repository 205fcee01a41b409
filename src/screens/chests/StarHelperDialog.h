#pragma once

#include "views/BaseDialog.h"

// Tells what stars are for. It can be closed once it stands there. Nothing opens it yet.
class StarHelperDialog : public BaseDialog {
public:
    Ref<Button> closeButton;

protected:
    void OnWake() override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }
};
