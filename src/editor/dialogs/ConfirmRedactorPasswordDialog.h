#pragma once

#include "editor/dialogs/ConfirmRedactorDialog.h"

class InputField;

// Before anything changes that players get, designers type the access code of AppSettings.
class ConfirmRedactorPasswordDialog : public ConfirmRedactorDialog {
public:
    Ref<InputField> inputField;

protected:
    void OnShowEnd() override;
    void OnFrame() override;
    void OnConfirm() override;

private:
    bool IsPasswordCorrect() const;
};
