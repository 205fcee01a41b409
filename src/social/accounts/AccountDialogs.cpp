#include "social/accounts/AccountDialogs.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "screens/loader/LoaderScreens.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"

OkDialog* AccountDialogs::Tell(LocalizationFieldKey text) {
    auto* dialog = UIManager::OpenDialog<OkDialog>();
    if (dialog) dialog->Initialize(text);
    return dialog;
}

void AccountDialogs::TellAtHome(LocalizationFieldKey text) {
    if (UIManager::ScreenManager().CurrentScreenName() == "HomeScreen") {
        Tell(text);
        return;
    }
    auto queue = App::Controllers().homeScreenDialogsQueue;
    arrival_.End();
    arrival_ = queue->OnStart.Add(this, [this, text, queue = Ref(*queue)] {
        arrival_.End();
        queue->AddDue([text] { return Tell(text); });
    });
    UIManager::ChangeScreen<HomeLoaderScreen>();
}
