/*
 * Holds the steps that linking and unlinking an account share: whether it may begin, the question
 * to the player, the competition points, and telling the result on the home screen. A derived
 * controller keeps its cover in blocker_ and its subscriptions in answers_. CanBegin refuses while
 * the cover stands, and StopWaiting clears both.
 */
#include "social/accounts/AccountController.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/CloudManager.h"
#include "foundation/pools/DelayedCalls.h"
#include "screens/loader/LoaderScreens.h"
#include "social/competition/CompetitionManager.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"

// Leaving an account may take longer than the game stays covered.
bool AccountController::CanBegin() const {
    if (blocker_ || Cloud().Manager().IsLeavingPlayer()) return false;
    if (Cloud().IsReachable()) return true;
    UIManager::OpenDialog<NoInternetDialog>();
    return false;
}

void AccountController::AskToDisconnect(const std::string& text, std::function<void()> confirmed) {
    constexpr float kShowSeconds = 0.5f;
    auto* question = UIManager::OpenDialog<ConfirmDialog>(DialogOrderLevel::High, kShowSeconds);
    question->confirmAction = std::move(confirmed);
    question->Initialize(text);
    question->SetButtons("BTN_Logout", "BTN_StepBack");
}

void AccountController::TellPoints(std::function<void()> told, std::function<void()> failed) {
    constexpr float kBetweenLooks = 0.2f;
    App::CompetitionManager()->UpdateParseResult();
    // Looks every 0.2 seconds until the update is over. Points that are still left to tell then
    // mean that it didn't get through, so failed runs in place of told.
    DelayedCalls::InvokeOnCondition(
        this, [] { return !App::CompetitionManager()->IsUpdating(); },
        [told = std::move(told), failed = std::move(failed)] {
            App::CompetitionManager()->HasPointsToTell() ? failed() : told();
        },
        kBetweenLooks);
}

void AccountController::StopWaiting() {
    answers_.End();
    // blocker_ is emptied before Close runs, so whatever closing sets off already finds no cover.
    if (blocker_) std::exchange(blocker_, nullptr)->Close();
}

void AccountController::TellAtHome(LocalizationFieldKey text) {
    if (UIManager::ScreenManager().CurrentScreenName() == "HomeScreen") {
        OkDialog::Tell(text);
        return;
    }
    auto queue = Controllers().homeScreenDialogsQueue;
    arrival_.End();
    // Subscribed before the change of screen, so that its start isn't missed. It ends itself at
    // the first start, or each later visit home would tell the text again.
    arrival_ = queue->OnStart.Add(this, [this, text, queue = Ref(*queue)] {
        arrival_.End();
        queue->AddDue([text] { return OkDialog::Tell(text); });
    });
    UIManager::ChangeScreen<HomeLoaderScreen>();
}
