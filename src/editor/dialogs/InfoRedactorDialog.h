#pragma once

#include <string>

#include "views/BaseDialog.h"

class Label;

// Tells the designer something.
class InfoRedactorDialog : public BaseDialog {
public:
    Event<> CloseEvent;  // once it has gone
    Ref<Button> closeButton;
    Ref<Button> okButton;
    Ref<Label> infoText;

    virtual void Initialize(const std::string& text);
    void Close() override;

protected:
    void OnWake() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }
};
