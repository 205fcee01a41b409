/*
 * Runs a map button with two uses: without a Facebook account a click starts connecting, with one
 * it opens the community. UpdateButtonState sets the blocks from the cloud's state and the news,
 * on Init, with each Facebook button update and after a click that opened the community. The
 * subscriptions last from Init to DeInit.
 */
#include "social/accounts/FacebookCommunityButton.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseSender.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/ServerConfigGameData.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "social/accounts/FbController.h"
#include "social/accounts/FbHelper.h"

COMPONENT(FacebookCommunityButton, BaseEventButton)
    .Needs("button", &FacebookCommunityButton::button)
    .Needs("connectBlock", &FacebookCommunityButton::connectBlock)
    .Needs("rewardBlock", &FacebookCommunityButton::rewardBlock)
    .Needs("notificationBlock", &FacebookCommunityButton::notificationBlock);

namespace {

bool HasNews() {
    const auto& news = App::Models().remoteConfig->communityNotifications;
    if (!news || !news->enabled) return false;
    const LocalSaveData& save = App::SaveData();
    // Before the first click enabled news count whatever their date. Later they count from
    // updateTime until a click after it: news of 12:00 show from 12:00 on, and a click at 12:05
    // puts them out.
    return save.communityButtonNeverClicked.Value() ||
           (news->updateTime <= Clock::UtcNow() && save.lastCommunityClicked.Value() <= news->updateTime);
}

}  // namespace

// Nobody can connect without a backend.
bool FacebookCommunityButton::FillsFreePlace() const { return ParseSender::HasBackend(); }

void FacebookCommunityButton::Init() {
    whileBound_ += App::Controllers().fbController->OnFBButtonUpdate.Add(this, [this] { UpdateButtonState(); });
    whileBound_ += button->OnClick.Add(this, [this] { OnClick(); });
    SetActive(FillsFreePlace());
    UpdateButtonState();
}

void FacebookCommunityButton::UpdateButtonState() {
    bool isConnected = VellCloudHelper::Cloud().isFBConnectedByApi;
    connectBlock->SetActive(!isConnected);
    rewardBlock->SetActive(!isConnected && !VellCloudHelper::Cloud().fbRewardGotten);
    // Doesn't depend on the account: news may show beside connectBlock, too.
    notificationBlock->SetActive(HasNews());
}

void FacebookCommunityButton::OnClick() {
    if (!VellCloudHelper::Cloud().isFBConnectedByApi)
        return App::Controllers().fbController->FBConnectDisconnect(StatisticLogLocations::LEVEL_MAP);
    // Only a community that did open counts as visited; otherwise the news stay marked.
    if (!FbHelper::OpenCommunity()) return;
    App::SaveData().communityButtonNeverClicked.SetValue(false);
    App::SaveData().lastCommunityClicked.SetValue(Clock::UtcNow());
    // Takes the mark off at once, now that the time of the click is stored.
    UpdateButtonState();
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Community, "LEVEL_MAP");
}
