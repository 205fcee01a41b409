#pragma once

#include <string>

#include "editor/dialogs/BaseRedactorDialog.h"

class InputField;
class Label;

// Asks for a text. Nothing opens it yet.
class InputRedactorDialog : public BaseRedactorDialog {
public:
    Event<std::string> InputEvent;  // never with an empty one
    Ref<Label> titleText;
    Ref<Label> infoText;
    Ref<InputField> inputField;

    void Initialize(const std::string& title, const std::string& information, const std::string& defaultText);

protected:
    void OnConfirm() override;
};
