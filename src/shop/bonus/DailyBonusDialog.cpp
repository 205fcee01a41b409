/*
 * Shows the days of the current iteration and hands out today's rewards. OnWake hides the buttons
 * and the main reward by scaling them to 0, OnInitialize fills the tiles and grants, and Open
 * brings in the reward and then the buttons. The OK button, the back button, a watched video and
 * the end of the day all lead to Close(), which starts Leave once; only Leave really closes the
 * dialog.
 */
#include "shop/bonus/DailyBonusDialog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "ads/RewardedVideo.h"
#include "analytics/GameEconomy.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/AppConfig.h"
#include "data/AppSoundsConfig.h"
#include "data/SmartDailyBonusConfig.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/sound/TableSounds.h"
#include "shop/bonus/DailyBonusItem.h"
#include "shop/bonus/DailyBonusItemContainer.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/RewardsManager.h"
#include "views/UIManager.h"

COMPONENT(DailyBonusDialog, BaseDialog)
    .Needs("items", &DailyBonusDialog::items)
    .Needs("okButton", &DailyBonusDialog::okButton)
    .Needs("okButtonExtra", &DailyBonusDialog::okButtonExtra)
    .Needs("videoCoinsText", &DailyBonusDialog::videoCoinsText)
    .Needs("sock", &DailyBonusDialog::sock)
    .Needs("mainReward", &DailyBonusDialog::mainReward)
    .Needs("lastDay", &DailyBonusDialog::lastDay)
    .Needs("figure", &DailyBonusDialog::figure);

namespace {

constexpr float kSockTrembles = 0.5f;
constexpr float kTrembleBy = 12;
constexpr float kRewardComes = 0.6f;
constexpr float kUntilButtons = 1.7f;
constexpr float kButtonsCome = 0.3f;
constexpr float kButtonsLeave = 0.25f;
constexpr float kFarewell = 1;

constexpr const char* kThanks = "DailyBonus_addReward";
constexpr const char* kWaits = "DailyBonus_welcome_4";

// Serves both the day's rewards and the diamonds for the video, so both are logged under
// DAILY_BONUS.
void Grant(ItemType type, int count) {
    auto award = std::make_shared<Award>(Award{.type = type,
                                               .count = count,
                                               .localizedCount = ItemHelper::FormatItemCount(type, count, "+"),
                                               .source = "daily bonus"});
    App::RewardManager()->ClaimAward(award, true);
    GameEconomy::LogGot(type, count, StatisticLogLocations::DAILY_BONUS);
}

}  // namespace

void DailyBonusDialog::OnWake() {
    AddController(*okButton, [this] { Close(); });
    AddController(*okButtonExtra, [this] { ShowVideo(); });
    for (const Ref<Button>& button : {okButton, okButtonExtra}) button->Place().SetLocalScale(0);
    rewardedAdItemData_ = AppConfig::RewardedAdConfigData().Get(RewardedAd::DailyBonus);
    // ShowVideo reads rewardedAdItemData_ unchecked and relies on this: without an entry for the
    // ad there is no button to start it.
    okButtonExtra->Object().SetActive(rewardedAdItemData_.has_value());
    if (rewardedAdItemData_) videoCoinsText->text = "+" + std::to_string(rewardedAdItemData_->reward);
    mainReward->Place().SetLocalScale(0);
}

void DailyBonusDialog::OnInitialize() {
    Log::Info("day: {}, iteration: {}", contextData.day, contextData.iteration);
    // The day counts from 1, the tiles and GetBonusData from 0. On day 3 today is 2: tiles 0 and 1
    // are shown as collected, 2 is the active one, 3 and 4 stay plain.
    int today = contextData.day - 1;
    for (int day = 0; day < static_cast<int>(items.size()); ++day) {
        const auto& rewards = SmartDailyBonusConfig::GetBonusData(contextData.iteration, day);
        DailyBonusItemContainer& tile = *items[static_cast<size_t>(day)];
        tile.Initialize(day + 1, rewards, day == today);
        if (day < today) tile.ShowCollected();
        if (day != today) continue;
        activeItem_ = tile;
        mainReward->Init(rewards);
        // Granted before anything moves, so closing early costs the player nothing. Each run
        // grants again, so the dialog must be initialized just once for a day taken.
        for (const SmartDailyBonusData& reward : rewards) Grant(reward.bonusType, reward.bonusAmount);
    }
    lastDay->SetActive(contextData.day % SmartDailyBonusConfig::DAYS_IN_ITERATION == 0);
}

void DailyBonusDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    Start(Open());
}

Routine DailyBonusDialog::Open() {
    PlaySound(&UISounds::sdbSock);
    co_yield Tween::Shake(sock->transform, kTrembleBy, kSockTrembles);
    Tween::Scale(mainReward->Place(), 1, kRewardComes).SetEase(Ease::OutBack);
    // kUntilButtons counts from the start of the shaking, which has used 0.5 of the 1.7 seconds,
    // so 1.2 are left.
    co_yield RealSeconds{kUntilButtons - kSockTrembles};
    // The back button or the end of the day can close the dialog during the wait. The buttons must
    // not grow again while Leave shrinks them.
    if (isLeaving_) co_return;
    for (const Ref<Button>& button : {okButton, okButtonExtra})
        Tween::Scale(button->Place(), 1, kButtonsCome).SetEase(Ease::OutBack);
}

void DailyBonusDialog::OnFrame() {
    DataContextDialog::OnFrame();
    // While the date is still Date::Min(), the day after it is long past and the dialog would
    // close at once.
    bool isShown = contextData.lastCollectedDate != Date::Min();
    // True from one second before the day ends: collected on the 10th at midnight, it closes at
    // 23:59:59. It stays true in later frames, which Close() puts up with.
    if (isShown && contextData.lastCollectedDate.AddDays(1) - ServerTime::Now() < TimeSpan::FromSeconds(1)) Close();
}

void DailyBonusDialog::Close() {
    // exchange returns the old value, so just the first call starts Leave, however many reasons to
    // close come together.
    if (!std::exchange(isLeaving_, true)) Start(Leave());
}

Routine DailyBonusDialog::Leave() {
    figure->Play(kThanks, 1);
    figure->Queue(kWaits, 0);
    for (const Ref<Button>& button : {okButton, okButtonExtra}) {
        // The buttons take 0.25 seconds to shrink and must not be tapped meanwhile.
        button->interactable = false;
        Tween::Scale(button->Place(), 0, kButtonsLeave);
    }
    PlaySound(&UISounds::sdbCheckMark);
    // Empty if no tile stood for today.
    if (activeItem_) activeItem_->ShowCollect();
    // Leaves time for the buttons, and for the tick, which takes 0.4 seconds to come.
    co_yield RealSeconds{kFarewell};
    DataContextDialog::Close();
}

// What was watched pays, even if the dialog is gone.
void DailyBonusDialog::ShowVideo() {
    // The callback may come after the dialog has gone, so it has its own copy of the reward and
    // checks the Ref before closing.
    RewardedVideo::Show(RewardedAd::DailyBonus, [self = Ref(this), reward = rewardedAdItemData_->reward](int) {
        Grant(ItemType::Diamonds, reward);
        if (self) self->Close();
    });
}
