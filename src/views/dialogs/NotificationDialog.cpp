/*
 * Stores the player's answer on notifications, schedules them after a yes, logs the choice and
 * closes the dialog. Both buttons end in Answer, while the back key goes straight to Close.
 */
#include "views/dialogs/NotificationDialog.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/LocalSaveData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "notifications/NotificationCenter.h"

COMPONENT(NotificationDialog, BaseDialog)
    .Needs("closeButton", &NotificationDialog::closeButton)
    .Needs("allowNotificationButton", &NotificationDialog::allowNotificationButton);

void NotificationDialog::OnWake() {
    AddController(*closeButton, [this] { Answer(false); });
    AddController(*allowNotificationButton, [this] { Answer(true); });
}

void NotificationDialog::Answer(bool allowed) {
    // The answer is stored before anything is scheduled, so code that reads the setting during the
    // scheduling finds the new value.
    App::SaveData().notificationAllowed.SetValue(allowed);
    if (allowed) NotificationCenter::Instance().ScheduleNotifications();
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::NotificationConvers,
                                                              allowed ? "receive" : "skip");
    Close();
}
