/*
 * Connects and disconnects the player's Facebook account as a chain of events. A start method
 * subscribes the possible outcomes into answers_, Begin puts up the blocker and schedules the
 * work, and the handler that ends the attempt calls Finish before the player is told. The two
 * reward handlers are subscribed apart from that, once per controller, and look at isConnecting_
 * to see whether a connect is still under way.
 */
#include "social/accounts/FbController.h"

#include <utility>

#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/CloudManager.h"
#include "data/AppConfig.h"
#include "foundation/pools/DelayedCalls.h"
#include "shop/gifts/BatchDialog.h"
#include "shop/gifts/BatchDialogQueue.h"
#include "social/accounts/FbManager.h"
#include "social/facebook/FacebookApi.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/transitions/AlphaTransition.h"

APP_PART(FbController);

namespace {

StatisticLogLocations MapFbConnectLocatonToReward(StatisticLogLocations location) {
    if (location == StatisticLogLocations::LEVEL_MAP) return StatisticLogLocations::FB_REWARD_LEVELMAP_ICON;
    if (location == StatisticLogLocations::SETTINGS) return StatisticLogLocations::FB_REWARD_SETTING;
    return StatisticLogLocations::SETTINGS;
}

}  // namespace

FbController::FbController() = default;
FbController::~FbController() = default;

// May run again and again. The test of manager_ lets the subscriptions be made once; a second pair
// would handle one reward twice.
void FbController::Initialize() {
    if (!manager_) {
        manager_ = std::make_unique<FbManager>();
        // The callback stays with the cloud manager, so it holds a Ref and tests it before use.
        Cloud().Manager().logOutOfFacebook = [manager = Ref(*manager_)] {
            if (manager) manager->DisconnectFacebook();
        };
        Cloud().EventFBRewardReceived.Add(this, [this] { OnStartGetReward(); });
        Cloud().EventFBConnReward.Add(this, [this] { OnShowRewardDialog(); });
    }
    FacebookApi::Instance().Initialize();
}

// Both sides have to agree: a login at Facebook doesn't count as connected until the backend's
// flag is set too.
bool FbController::IsConnected() const { return Cloud().isFBConnectedByApi && FacebookApi::Instance().IsLoggedIn(); }

FBButtonState FbController::GetFBButtonState() const {
    return IsConnected() ? FBButtonState::STATE_LOGOUT : FBButtonState::STATE_LOGIN;
}

void FbController::FBConnectDisconnect(StatisticLogLocations location) {
    if (!CanBegin()) return;
    // StartConnectToFB uses manager_ without a test, so it has to exist from here on.
    if (!manager_) Initialize();
    if (!IsConnected()) return StartConnectToFB(location);
    AskToDisconnect("LOGOUT_DESC", [this] { OnDisconnectConfirm(); });
}

// Ends what an earlier attempt still listened to, so that no outcome is handled twice. The
// location is kept because the reward is logged with it much later.
void FbController::StartConnectToFB(StatisticLogLocations location) {
    fbConnectLocation_ = location;
    isConnecting_ = true;
    answers_.End();
    answers_ += manager_->connect.OnLoginSuccess.Add(this, [this] { OnFBConnected(); });
    answers_ += manager_->connect.OnFailed.Add(this, [this] { OnFBConnectError(); });
    Begin([this, location] { manager_->LoginToFacebook(location); });
}

// The login is only half of the way. Three more outcomes are awaited now, and each of them ends
// the connect through OnFBConnectFinished.
void FbController::OnFBConnected() {
    answers_ += Cloud().EventFBConnectFinalize.Add(this, [this](bool changed) { OnFBConnectFinished(changed); });
    answers_ += Cloud().EventChooseProgress.Add(this, [this] { OnFBConnectFinished(true); });
    answers_ += manager_->connect.OnLinked.Add(this, [this] { OnFBConnectFinished(false); });
    OnFBButtonUpdate();
}

void FbController::OnFBConnectError() {
    Finish();
    OkDialog::Tell(LocalizationFieldKey::connect_facebook_desc_2);
}

void FbController::OnFBConnectFinished(bool hasProgressChanged) {
    Finish();
    if (hasProgressChanged)
        TellAtHome(LocalizationFieldKey::TXT_SuccConnect);
    else
        OkDialog::Tell(LocalizationFieldKey::TXT_SuccConnect);
}

// The reward takes the place of the usual end. Without the backend's word there is none, but the account is connected.
void FbController::OnStartGetReward() {
    // From here on the connect ends in the callback below or in OnShowRewardDialog. The other
    // outcomes are dropped, or one of them could finish it before the reward is there.
    if (isConnecting_) answers_.End();
    Cloud().TryAddFbReward(this, [this] {
        if (isConnecting_) OnFBConnectFinished(false);
    });
}

// Nobody waits for one that comes after the player was told how it went: it is a gift for the next visit at home.
void FbController::OnShowRewardDialog() {
    auto reward = std::make_shared<ItemTransaction>();
    reward->itemType = ItemType::Diamonds;
    reward->count.SetValue(AppConfig::FbConnectReward);
    // Has to be read before Finish, which resets isConnecting_.
    bool isAwaited = isConnecting_ && blocker_;
    if (isConnecting_) Finish();
    if (!isAwaited) return Controllers().batchDialogQueue->Add(*reward);
    reward->description = "FREE_BONUS_DESC_2";
    // The gain is logged right below, with the place where the player began to connect.
    reward->logGot = false;
    UIManager::OpenDialog<BatchDialog>()->Initialize(reward);
    GameEconomy::LogGot(ItemType::Diamonds, AppConfig::FbConnectReward,
                        MapFbConnectLocatonToReward(fbConnectLocation_));
}

// The outcomes are subscribed before the work is scheduled, so none can come unheard. A failure of
// TellPoints ends the same way as a failed logout.
void FbController::OnDisconnectConfirm() {
    answers_.End();
    answers_ += Cloud().EventFBLogOut.Add(this, [this] { OnFBLogOut(); });
    answers_ += Cloud().EventFBLogOutFailed.Add(this, [this] { OnLogoutFailed(); });
    answers_ += FacebookApi::Instance().user.LogoutEvent.Add(this, [this] { OnLoggedOut(); });
    Begin([this] { TellPoints([] { Cloud().Manager().DisconnectFb(); }, [this] { OnLogoutFailed(); }); });
}

// Where the backend knows no player yet, nobody leaves one, and the progress stays.
void FbController::OnLoggedOut() {
    // With a player in the cloud this isn't the end yet: EventFBLogOut or EventFBLogOutFailed
    // decides.
    if (Cloud().IsCloudCreated()) return;
    Finish();
    OkDialog::Tell(LocalizationFieldKey::facebook_logout_desc);
}

void FbController::OnFBLogOut() {
    // Comes before Finish, whose OnFBButtonUpdate lets listeners look at the state again.
    Controllers().clearProgress->ClearProgressFBDisconnect();
    Finish();
    TellAtHome(LocalizationFieldKey::facebook_logout_desc);
}

void FbController::OnLogoutFailed() {
    Finish();
    OkDialog::Tell(LocalizationFieldKey::facebook_logout_desc_fail);
}

// The work starts half a second after the blocker is opened. Outcomes must be subscribed before
// this call.
void FbController::Begin(std::function<void()> work) {
    constexpr float kSecondsUntilBegin = 0.5f;
    blocker_ = UIManager::OpenDialog<GameBlockerDialog, AlphaTransition>(DialogOrderLevel::VeryHigh, 0);
    if (blocker_) blocker_->SetAutoClose(false);
    DelayedCalls::AddDelayedAction(this, std::move(work), kSecondsUntilBegin);
}

// The event comes last, so that listeners find the attempt already over.
void FbController::Finish() {
    isConnecting_ = false;
    StopWaiting();
    OnFBButtonUpdate();
}
