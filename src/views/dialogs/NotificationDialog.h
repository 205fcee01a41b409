#pragma once

#include "views/BaseDialog.h"

// Asks whether the game may remind the player of it. Nothing opens it yet: reminders come without a question.
class NotificationDialog : public BaseDialog {
public:
    Ref<Button> closeButton;
    Ref<Button> allowNotificationButton;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }

private:
    void Answer(bool allowed);
};
