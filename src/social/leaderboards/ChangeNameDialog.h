#pragma once

#include <string>

#include "engine/scene/Event.h"
#include "views/BaseDialog.h"

class InputField;

// Asks the player for a name, beginning with the present one.
class ChangeNameDialog : public DataContextDialog<std::string> {
public:
    Event<const std::string&> OnDoneChangeNameEvent;

    Ref<Button> okButton;
    Ref<Button> cancelButton;
    Ref<InputField> changeNameField;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }

private:
    void OnNameChanged(const std::string& typed) const;
};
