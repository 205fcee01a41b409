/*
 * Links the player's row in the backend to an Apple account, and takes the link off again. Connect
 * leads from the login to FinalizeConnect, which looks for rows with that Apple id: with none the
 * present player gets it, with one the game goes on as that player, with more the linking fails.
 * Disconnect asks first, has the competition points told, and then waits for the cloud's events.
 * Once an outcome is known, Finish ends the waiting and tells the buttons.
 */
#include "social/accounts/AppleSignInController.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/CloudManager.h"
#include "backend/parse/ParseDB.h"
#include "data/LocalSaveData.h"
#include "engine/base/Log.h"
#include "foundation/pools/DelayedCalls.h"
#include "screens/loader/LoaderScreens.h"
#include "social/accounts/FbController.h"
#include "social/apple/AppleSignInService.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"

APP_PART(AppleSignInController);

namespace {

bool IsOnMap() { return UIManager::ScreenManager().CurrentScreenName() == "MainMenuScreen"; }

}  // namespace

void AppleSignInController::Init() {
    // A second call changes nothing, and the credential is asked for only once.
    if (service_) return;
    service_ = AppleSignInService::OfThisDevice();
    if (!IsConnected() || Cloud().appSignInUID.empty()) return;
    service_->GetCredentialState(Cloud().appSignInUID, [self = Ref(this)](const AppleCredential& credential) {
        if (self && !credential.IsAuthorized()) self->Forget();
    });
}

bool AppleSignInController::IsConnected() const { return Cloud().isAppleSignInConnected.Value(); }

void AppleSignInController::Connect() {
    // CanBegin stands first, so a player without a network is told that even if the account is
    // already linked.
    if (!CanBegin() || IsConnected()) return;
    OpenBlockerDialog();
    service_->Login([self = Ref(this)](const AppleCredential& credential) {
        if (self) self->OnLogin(credential);
    });
}

void AppleSignInController::OnLogin(const AppleCredential& credential) {
    if (!credential.IsAuthorized()) return TellNotLinked();
    Remember(credential.userId);
    FinalizeConnect();
}

// Again with each answer: a row that was read meanwhile may know of no account, and then this device forgets it, too.
void AppleSignInController::Remember(const std::string& userId) const {
    Cloud().appSignInUID = userId;
    Cloud().isAppleSignInConnected.SetValue(true);
    Cloud().SaveLocalData();
}

// Takes back the flag, here and in the player's row, but leaves the id in appSignInUID.
void AppleSignInController::Forget() const {
    Cloud().isAppleSignInConnected.SetValue(false);
    Cloud().UpdatePlayer({{"appleActive", false}});
}

void AppleSignInController::FinalizeConnect() {
    // Without a player id there is no row to link yet. WaitForPlayer comes back here once there is
    // one.
    if (Cloud().playerId.empty()) return WaitForPlayer();
    Cloud().Db().GetPlayersConToApple(
        this, Cloud().appSignInUID,
        [this, userId = Cloud().appSignInUID](const std::vector<PlayerData>& players) {
            Remember(userId);
            OnGetPlayerByAppleUID(players);
        },
        [this](const std::string& error) {
            Log::Info("OnGetPlayerByAppleUIDError: {}", error);
            TellNotLinked();
        });
}

void AppleSignInController::WaitForPlayer() {
    Log::Info("[Cloud_Man] >> apple connected; initCloud");
    // Whichever event comes first ends both subscriptions. If the player id is still empty then,
    // linking fails; going on would lead from FinalizeConnect straight back here, round and round.
    auto goOn = [this, userId = Cloud().appSignInUID] {
        answers_.End();
        if (Cloud().playerId.empty()) return TellNotLinked();
        Remember(userId);
        FinalizeConnect();
    };
    answers_.End();
    answers_ += Cloud().NewPlayerCreated.Add(this, goOn);
    answers_ += Cloud().Manager().DataLoaded.Add(this, goOn);
    // Comes last, when both subscriptions stand, so that neither event can slip by.
    Cloud().Manager().SyncGameProgress();
}

void AppleSignInController::OnGetPlayerByAppleUID(const std::vector<PlayerData>& players) {
    // With several rows there is no telling whose progress is meant, so none is taken.
    if (players.size() > 1) {
        Log::Error("Something wrong!  Many users with same apple UID");
        return TellNotLinked();
    }
    if (!players.empty()) return GoOnAs(players.front().objectId);
    WriteToPlayer([this](bool isDone) {
        if (!isDone) return TellNotLinked();
        OkDialog::Tell(LocalizationFieldKey::apple_sign_in_login);
        Finish();
    });
}

// On the map it may take a moment until the other progress has come.
void AppleSignInController::GoOnAs(const std::string& playerId) {
    constexpr float kSecondsOnMap = 2;
    Cloud().Manager().GoOnAs(playerId);
    // The result isn't looked at: this player was found by the Apple id, so the link is already
    // there.
    WriteToPlayer([this](bool) {
        Cloud().Manager().SyncGameProgress();
        DelayedCalls::AddDelayedAction(
            this,
            [this] {
                // Takes the cover off before the next dialog opens.
                Finish();
                TellLinked();
            },
            IsOnMap() ? kSecondsOnMap : 0);
    });
}

void AppleSignInController::WriteToPlayer(std::function<void(bool isDone)> done) const {
    Cloud().UpdatePlayer(this, {{"appleUID", Cloud().appSignInUID}, {"appleActive", IsConnected()}},
                         [this, userId = Cloud().appSignInUID, done = std::move(done)](bool isDone) {
                             Remember(userId);
                             done(isDone);
                         });
}

void AppleSignInController::TellLinked() {
    OkDialog* dialog = OkDialog::Tell(LocalizationFieldKey::apple_sign_in_login);
    if (!dialog) return;
    dialog->SetOnCloseAction([] {
        // Asked when the dialog closes, not when it opens. From the map the player is led home by
        // the loader; on other screens the dialog just closes.
        if (IsOnMap()) UIManager::ChangeScreen<HomeLoaderScreen>();
    });
}

void AppleSignInController::TellNotLinked() {
    // Remember may have run before the backend answered, so the link is taken back before the
    // player hears that it failed.
    Forget();
    OkDialog::Tell(LocalizationFieldKey::apple_sign_in_not_connected);
    Finish();
}

void AppleSignInController::Disconnect() {
    if (!CanBegin()) return;
    AskToDisconnect("Services_LOGOUT_DESC", [this] { OnDisconnectConfirm(); });
}

void AppleSignInController::OnDisconnectConfirm() {
    CloudManager& manager = Cloud().Manager();
    OpenBlockerDialog();
    answers_.End();
    // Facebook goes first and alone; the Apple branch is reached only when no Facebook account is
    // connected. In both, the subscriptions stand before TellPoints, whose callback starts the
    // log-out that they wait for. If the points can't be told, no log-out starts and the account
    // stays.
    if (Controllers().fbController->IsConnected()) {
        answers_ += Cloud().EventFBLogOut.Add(this, [this] { OnDisconnected(); });
        answers_ += Cloud().EventFBLogOutFailed.Add(this, [this] { OnDisconnectedError(); });
        TellPoints([&manager] { manager.DisconnectFb(); }, [this] { OnDisconnectedError(); });
    } else if (IsConnected()) {
        answers_ += manager.EventAppleDisconnected.Add(this, [this] { OnAppleDisconnected(); });
        answers_ += manager.EventAppleDisconnectedError.Add(this, [this] { OnDisconnectedError(); });
        TellPoints([&manager] { manager.DisconnectAppleSignIn(); }, [this] { OnDisconnectedError(); });
    }
}

// The new player isn't there yet: this is the row of the account. So nothing is cleared before: the account would lose
// it if the game were killed meanwhile.
void AppleSignInController::OnAppleDisconnected() {
    Forget();
    // Only half the way: the Apple events are swapped for those of the log-out, and Finish has to
    // wait until one of them comes.
    answers_.End();
    answers_ += Cloud().EventFBLogOut.Add(this, [this] { OnDisconnected(); });
    answers_ += Cloud().EventFBLogOutFailed.Add(this, [this] { OnDisconnectedError(); });
}

void AppleSignInController::OnDisconnected() {
    Controllers().clearProgress->ClearProgressFBDisconnect();
    App::SaveData().signInState.SetValue(static_cast<int>(SignInState::NormalWorkFlow));
    // Finish ends answers_ but not the subscription that TellAtHome makes, so the text still
    // arrives after a change of screen.
    Finish();
    TellAtHome(LocalizationFieldKey::Services_logout_desc_success);
}

void AppleSignInController::OnDisconnectedError() {
    Finish();
    OkDialog::Tell(LocalizationFieldKey::Services_logout_desc_fail);
}

// It closes by itself after a while: where nothing is linked, nobody answers.
void AppleSignInController::OpenBlockerDialog() { blocker_ = UIManager::OpenDialog<GameBlockerDialog>(); }

void AppleSignInController::Finish() {
    StopWaiting();
    // Facebook's buttons need telling, too, since the account that was taken off here may have
    // been Facebook's.
    Controllers().fbController->OnFBButtonUpdate();
    OnUpdated();
}
