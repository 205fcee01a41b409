/*
 * Holds up a purchase until the backend has answered about the diamonds. Start opens a blocker and
 * asks; success calls back, an error finishes the check and opens a dialog. After a success the
 * check stays busy until Finish is called, so its user must call it once the payment is settled.
 */
#include "app/DiamondsCheck.h"

#include <utility>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/transitions/AlphaTransition.h"

void DiamondsCheck::Start(std::function<void()> checked, bool blockerClosesItself) {
    if (std::exchange(isBusy_, true)) return;
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // Both subscriptions must stand before UpdateDiamonds is called, or an answer given within
    // that call would be missed.
    answers_ += cloud.EventDiamondsSuccess.Add([this, checked = std::move(checked)](const std::string&) {
        answers_.End();
        checked();
    });
    answers_ += cloud.EventDiamondsSyncError.Add([this] { OnFail(); });
    blocker_ = UIManager::OpenDialog<GameBlockerDialog, AlphaTransition>(DialogOrderLevel::VeryHigh, 0);
    if (blocker_ && !blockerClosesItself) blocker_->SetAutoClose(false);
    App::Models().user->coins->UpdateDiamonds();  // the answer may come in this call
}

void DiamondsCheck::OnFail() {
    Finish();
    UIManager::OpenDialog<NoInternetDialog>();
}

void DiamondsCheck::Finish() {
    answers_.End();
    isBusy_ = false;
    // The member is emptied before Close, so a repeated Finish, also the one from the destructor,
    // has no blocker left to close.
    if (blocker_) std::exchange(blocker_, nullptr)->Close();
}
