/*
 * Reports consent: ConfirmEvent fires on OK, just before the dialog starts to close.
 */
#pragma once

#include <string>

#include "editor/dialogs/BaseRedactorDialog.h"

class Label;

class ConfirmRedactorDialog : public BaseRedactorDialog {
public:
    Event<> ConfirmEvent;
    Ref<Label> infoText;

    void Initialize(const std::string& text);

protected:
    /* Dialogs with a further condition override this and call it once that is met. */
    void OnConfirm() override { ConfirmEvent(); }
};
