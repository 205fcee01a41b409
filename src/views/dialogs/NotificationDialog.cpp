#include "views/dialogs/NotificationDialog.h"

#include "app/App.h"
#include "data/LocalSaveData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(NotificationDialog, BaseDialog)
    .Needs("closeButton", &NotificationDialog::closeButton)
    .Needs("allowNotificationButton", &NotificationDialog::allowNotificationButton);

void NotificationDialog::OnWake() {
    AddController(*closeButton, [this] { Answer(false); });
    AddController(*allowNotificationButton, [this] { Answer(true); });
}

void NotificationDialog::Answer(bool allowed) {
    App::SaveData().notificationAllowed.SetValue(allowed);
    Close();
}
