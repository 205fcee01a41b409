#pragma once

#include "views/BaseDialog.h"

// The event is over.
class DecorationEventFinishDialog : public BaseDialog {
public:
    Ref<Button> okButton;
    Ref<Button> closeButton;

    Event<> CloseEvent;  // the dialog is closing

    void Close() override { CloseWith(CloseEvent); }

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }
};
