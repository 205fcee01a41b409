#pragma once

#include <string>

#include "editor/dialogs/BaseRedactorDialog.h"

class Label;

// Tells the designer something.
class InfoRedactorDialog : public BaseRedactorDialog {
public:
    Event<> CloseEvent;  // once it has gone
    Ref<Label> infoText;

    virtual void Initialize(const std::string& text);

protected:
    void OnHideEnd() override;
};
