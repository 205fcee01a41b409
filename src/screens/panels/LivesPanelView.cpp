/*
 * Keeps the number of lives and the timer text current, by a refresh each second and another at
 * each update of the lives. A lost life is played out here too: AnimateUseLives holds the old
 * number, brings the panel up if it isn't active, and BreakLife plays the animation and lets the
 * number go. The held number is the state these steps share. While it is above zero, changes of
 * view pass the panel by and the refreshes leave the old number standing.
 */
#include "screens/panels/LivesPanelView.h"

#include "app/App.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Date.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/utils/TextUtils.h"
#include "screens/lives/LivesController.h"
#include "shop/items/RewardsManager.h"
#include "views/UIManager.h"
#include "views/animated/AnimationCallback.h"
#include "views/text/TimeLeftText.h"

COMPONENT(LivesPanelView, PanelOfView)
    .Needs("icon", &LivesPanelView::icon)
    .Needs("livesText", &LivesPanelView::livesText)
    .Needs("textTimer", &LivesPanelView::textTimer)
    .Needs("addButton", &LivesPanelView::addButton)
    .Needs("imageUnlimited", &LivesPanelView::imageUnlimited)
    .Needs("animationLive", &LivesPanelView::animationLive)
    .Needs("animator", &LivesPanelView::animator);

namespace {

constexpr float kMusicIsBack = 1.5f;
constexpr float kLifeIsBroken = 1;
constexpr int kSecondsOfMinute = 60;

int QueuedLives() { return App::RewardManager()->GetCountToAnimate(ItemType::Lives); }
// The queued amount is in minutes, the timer in seconds: 30 queued give 30 * 60 = 1800.
int QueuedUnlimitedSeconds() {
    return App::RewardManager()->GetCountToAnimate(ItemType::LivesUnlimited) * kSecondsOfMinute;
}

}  // namespace

LivesPanelView::LivesPanelView() : PanelOfView({"MainMenuScreen"}) {}

LivesData& LivesPanelView::Lives() { return *App::Models().user->lives; }

void LivesPanelView::OnViewCreated() {
    PanelOfView::OnViewCreated();
    Lives().OnLivesUpdate.Add(this, [this] { Update(); });
    AddController(*addButton, [] {
        if (!IsMapBusy()) LivesController::OpenLivesDialog();
    });
}

void LivesPanelView::OnEnable() {
    // Enabling can happen again and again, so the earlier loop is stopped first. Otherwise several
    // would refresh side by side.
    timer_.Stop();
    timer_ = Start(UpdateTimer());
}

Routine LivesPanelView::UpdateTimer() {
    for (;;) {
        Update();
        co_yield RealSeconds{1};
    }
}

void LivesPanelView::Update() const {
    UpdateLivesCount();
    UpdateLivesTimer();
}

void LivesPanelView::UpdateLivesCount() const {
    // The lives may already be fewer in the data. The old number stays until the break has been
    // seen.
    if (animateMinusLiveFromValue_ > 0) {
        livesText->text = TextUtils::Format(animateMinusLiveFromValue_);
        return;
    }
    bool unlimited = Lives().AnimateState(QueuedUnlimitedSeconds(), QueuedLives()) == LivesState::UNLIMITED;
    imageUnlimited->SetEnabled(unlimited);
    livesText->text = unlimited ? "" : TextUtils::Format(Lives().Lives());
}

void LivesPanelView::UpdateLivesTimer() const {
    auto time = [](int64_t seconds) { return TimeLeftText(TimeSpan::FromSeconds(static_cast<double>(seconds))); };
    switch (Lives().AnimateState(QueuedUnlimitedSeconds(), QueuedLives())) {
        case LivesState::EMPTY:
        case LivesState::ENABLE:
            textTimer->text = time(Lives().RestoreTime());
            break;
        case LivesState::UNLIMITED:
            // Time that is still queued for its animation isn't shown yet: of 3600 seconds with
            // 1800 queued, the label shows 1800.
            textTimer->text = time(int64_t{Lives().UnlimitedTime()} - QueuedUnlimitedSeconds());
            break;
        case LivesState::FULL:
            textTimer->text = Language::Translate("full_word");
            break;
    }
}

Vec3 LivesPanelView::GetIconPosition() const { return icon->Place().Position(); }
void LivesPanelView::Hit() { animator->Play("PanelHit"); }

void LivesPanelView::OnViewChanged(const std::string& view) {
    // The panel must not hide in the middle of the loss. What was missed meanwhile is made up for
    // by UpdateForCurrentView in BreakLife.
    if (animateMinusLiveFromValue_ == 0) PanelOfView::OnViewChanged(view);
}

// Needs a value above zero, since zero means that nothing is held. A panel that isn't active
// breaks the life in OnShowEnd, when it has fully come up.
void LivesPanelView::AnimateUseLives(int fromValue) {
    animateMinusLiveFromValue_ = fromValue;
    UpdateLivesCount();
    if (!Active())
        UIManager::ShowPermanentView<AnimateTransition>(*this);
    else
        BreakLife();
}

void LivesPanelView::OnShowBegin() {
    PanelOfView::OnShowBegin();
    addButton->Object().SetActive(animateMinusLiveFromValue_ == 0);
    if (animateMinusLiveFromValue_ > 0) PlaySoundWithMuteMusic(&UISounds::liveUse, kMusicIsBack);
}

void LivesPanelView::OnShowEnd() {
    PanelOfView::OnShowEnd();
    if (animateMinusLiveFromValue_ > 0) BreakLife();
}

void LivesPanelView::BreakLife() {
    animationLive->PlayFadeIn([this] {
        ReleaseLivesCount();
        UpdateForCurrentView();
    });
    // Lets the number go after a second even if the animation hasn't called back by then. The view
    // is checked again by the animation's callback alone.
    DelayedCalls::AddDelayedAction(this, [this] { ReleaseLivesCount(); }, kLifeIsBroken);
}

void LivesPanelView::ReleaseLivesCount() {
    animateMinusLiveFromValue_ = 0;
    UpdateLivesCount();
}
