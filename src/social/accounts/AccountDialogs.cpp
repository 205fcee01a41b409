/*
 * Opens the dialogs around connecting and disconnecting an account: the missing network, the
 * question before a log-out, and the result. TellAtHome tells at once on the home screen; from
 * elsewhere it goes there and hands the text to that screen's dialog queue when it starts.
 */
#include "social/accounts/AccountDialogs.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "screens/loader/LoaderScreens.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/OkDialog.h"

bool AccountDialogs::IsOffline() {
    if (VellCloudMain::Instance().IsReachable()) return false;
    UIManager::OpenDialog<NoInternetDialog>();
    return true;
}

void AccountDialogs::AskToDisconnect(const std::string& text, std::function<void()> confirmed) {
    constexpr float kShowSeconds = 0.5f;
    auto* question = UIManager::OpenDialog<ConfirmDialog>(DialogOrderLevel::High, kShowSeconds);
    question->confirmAction = std::move(confirmed);
    question->Initialize(text);
    question->SetButtons("BTN_Logout", "btn_cancel");
}

OkDialog* AccountDialogs::Tell(LocalizationFieldKey text) {
    auto* dialog = UIManager::OpenDialog<OkDialog>();
    // Where no dialog opened, the caller gets null and has to check for it.
    if (dialog) dialog->Initialize(text);
    return dialog;
}

void AccountDialogs::TellAtHome(LocalizationFieldKey text) {
    if (UIManager::ScreenManager().CurrentScreenName() == "HomeScreen") {
        Tell(text);
        return;
    }
    auto queue = App::Controllers().homeScreenDialogsQueue;
    // arrival_ holds one pending text: a second call before the home screen starts replaces the
    // first.
    arrival_.End();
    arrival_ = queue->OnStart.Add(this, [this, text, queue = Ref(*queue)] {
        // Without this, each later start of the queue would tell the text again.
        arrival_.End();
        queue->AddDue([text] { return Tell(text); });
    });
    UIManager::ChangeScreen<HomeLoaderScreen>();
}
