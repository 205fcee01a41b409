/*
 * Leads the player through the feeding event as a chain of routines. InitState waits for the
 * level, then passes on to the tutorial or to IdleState, which collects apples until there are
 * enough. FeedingState shows the meal and goes back to IdleState, or to RewardState after a full
 * round. Progress lives in the shared FeedingModel and so survives a change of state, while shop_
 * is found anew by the states that use it and let go in their EndExit.
 */
#include "events/feeding/FeedingStates.h"

#include <memory>
#include <utility>

#include "analytics/GameEconomy.h"
#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/LocalSaveData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "events/feeding/FeedingDialogs.h"
#include "events/feeding/FeedingModel.h"
#include "events/feeding/FeedingSettings.h"
#include "events/feeding/FeedingStorePart.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/panels/CoinsPanelView.h"
#include "screens/tips/FeedingTipsDialog.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "shop/items/RewardsManager.h"
#include "shop/store/StoreDialog.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

namespace Feeding::States {

namespace {

constexpr float kUntilNextLook = 1;
constexpr float kPanelComes = 0.2f;
constexpr float kApplesComeBack = 2;
constexpr int kFirstRewardId = 21;  // in the economy's table

bool IsOnMap() { return UIManager::CurrentScreen<MainMenuScreen>(); }

// The one that the player sees; also while it is being opened, and doesn't know yet what it sells.
StoreDialog* ShopOnMap() {
    // Null off the map or when something else is on top, so a shop that lies under another dialog
    // isn't found.
    return IsOnMap() ? dynamic_cast<StoreDialog*>(UIManager::DialogManager().TopDialog()) : nullptr;
}

TimeSpan UntilNextApple(const FeedingModel& model) { return model.nextFoodPartReady.Value() - Clock::Now(); }

bool IsNextAppleReady(const FeedingModel& model) { return UntilNextApple(model) <= TimeSpan(); }

Date InMinutes(int minutes) { return Clock::Now() + TimeSpan::FromMinutes(minutes); }

void ShowNotice(bool isShown) {
    if (auto* diamonds = UIManager::GetPermanentView<CoinsPanelView>()) diamonds->SetActiveNotificationIcon(isShown);
}

// The first number goes back to 0 after a meal; the second runs on over all feedings and is the
// one sent to the cloud.
void CountApple(FeedingModel& model) {
    model.collectedFoodPart.SetValue(model.collectedFoodPart.Value() + 1);
    model.allCollectedFoodPart.SetValue(model.allCollectedFoodPart.Value() + 1);
    VellCloudHelper::Cloud().Db().SaveCollectedFoodParts(model.allCollectedFoodPart.Value());
}

}  // namespace

Routine InitState::Execute() {
    if (StoreDialog* shop = ShopOnMap()) shop->ShowFeeding(false);  // unless the next state shows it again
    // The level may be reached during the wait, so it looks again each second. With startLevel 4,
    // having finished level 4 is enough.
    while (!settings_.eventEnabled || App::SaveData().maxDoneLevel.Value() < settings_.startLevel)
        co_yield RealSeconds{kUntilNextLook};
    if (settings_.tutorialEnabled && !model_.tutorialPassed.Value())
        BeginExit<TutorialState>();
    else
        BeginExit<IdleState>();
}

Routine TutorialState::Execute() {
    model_.nextFoodPartReady.SetValue(Date::Min());
    while (!IsOnMap()) co_yield NextFrame{};
    whileHere_ += UIManager::DialogManager().DialogChanged.Add([this](const std::string&) { LookForShop(); });
    App::Controllers().mainMenuDialogsQueue->Add<FeedingTipsDialog>([this] { return ExplainWay(); });
    for (;;) {
        co_yield NextFrame{};
        // The lesson starts from the queued tips or from a shop that the player opened himself. If
        // it returns without an exit, this loop waits for either of them again.
        if (tips_ || shop_) co_yield Lesson();
    }
}

Routine TutorialState::Lesson() {
    while (tips_) co_yield NextFrame{};
    if (!shop_) co_return;  // skipped: it goes on when the player finds the shop
    // Without tips of this name tips_ stays empty, the loop below is skipped and the tutorial ends
    // at once.
    Explain("FeedingTutorial2", &TutorialState::ShowApple);
    while (tips_) {
        TimeSpan left = UntilNextApple(model_);
        // Until ShowApple sets a new wait there is nothing to count down, and the zero from
        // LookForShop stays.
        if (shop_ && left > TimeSpan()) shop_->feedingStorePart->UpdateTimer(left);
        co_yield NextFrame{};
    }
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Feeding_event, "feeding_tut_end");
    BeginExit<IdleState>();
}

void TutorialState::EndExit() {
    App::Controllers().mainMenuDialogsQueue->Remove<FeedingTipsDialog>();
    shop_ = nullptr;
}

FeedingTipsDialog* TutorialState::Explain(const char* tutorial,
                                          void (TutorialState::*onStep)(FeedingTipsDialog&, int)) {
    auto data = App::Controllers().tips->GetUITipsByType(tutorial);
    if (!data) return nullptr;
    auto* dialog = UIManager::OpenDialog<FeedingTipsDialog>();
    whileHere_ += dialog->OnMiddleStep.Add(
        [this, onStep](FeedingTipsDialog& asking, int step) { (this->*onStep)(asking, step); });
    dialog->Initialize(data);
    tips_ = dialog;
    return dialog;
}

FeedingTipsDialog* TutorialState::ExplainWay() {
    auto* dialog = Explain("FeedingTutorial1", &TutorialState::ShowWay);
    if (!dialog) return nullptr;
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Feeding_event, "feeding_tut_start");
    GiveFirstApple();
    return dialog;
}

// The way is through the diamonds' panel, which hides under dialogs.
void TutorialState::ShowWay(FeedingTipsDialog& dialog, int step) {
    if (step == 0) UIManager::GetPermanentView<CoinsPanelView>()->Show();
    dialog.ShowTapElement(step == 0 ? kPanelComes : 0);
}

void TutorialState::ShowApple(FeedingTipsDialog& dialog, int step) {
    if (step == 1) WaitForNextApple();
    dialog.ShowTapElement(0);
}

// It is the player's even if he leaves before he has tapped it.
void TutorialState::GiveFirstApple() {
    // Both ExplainWay and LookForShop come here; the flag lets only the first of them give the
    // apple.
    if (model_.tutorialPassed.Value()) return;
    model_.tutorialPassed.SetValue(true);
    if (model_.collectedFoodPart.Value() == 0) CountApple(model_);  // the event may have been on without explanation
    WaitForNextApple();
}

void TutorialState::WaitForNextApple() { model_.nextFoodPartReady.SetValue(InMinutes(settings_.nextFoodPartInterval)); }

void TutorialState::LookForShop() {
    StoreDialog* shop = ShopOnMap();
    if (!shop) return;
    shop_ = shop;
    GiveFirstApple();
    // GiveFirstApple may just have set a wait. It is cleared so that the apple counts as ready,
    // and ShowApple starts it again at step 1.
    model_.nextFoodPartReady.SetValue(Date::Min());
    shop->ShowFeeding(true);
    FeedingStorePart& part = *shop->feedingStorePart;
    // The apple is in the model already but is drawn as still to be taken: 0 collected, number 1
    // ready. That is why collecting it adds nothing here.
    part.Init(model_.feedingsCount, 0, 0, 1);
    part.UpdateTimer({});
    whileHere_ += part.OnStartCollectingApple.Add([this] {
        if (tips_) tips_->tapAnimation->Object().SetActive(false);  // the hand would hide the flight
    });
}

Routine IdleState::Execute() {
    whileHere_ += UIManager::DialogManager().DialogChanged.Add([this](const std::string&) { LookForShop(); });
    whileHere_ += UIManager::DialogManager().DialogClosed.Add([this](const std::string&) {
        if (!shop_) LookForShop();  // something lay over it when the event began anew
    });
    // The shop may be open already when this state begins, and then no change of dialogs would
    // announce it.
    LookForShop();
    bool wasReady = false;
    while (model_.collectedFoodPart.Value() < model_.foodPartsCount) {
        bool isReady = IsNextAppleReady(model_);
        // The exchange stores the new value and gives back the old one, so the apples are redrawn
        // only when readiness flips. As wasReady starts as false, an apple that is ready on entry
        // counts as a flip.
        if (std::exchange(wasReady, isReady) != isReady) {  // the clock may also be set back
            if (!isReady) model_.notificationSeen.SetValue(false);
            if (shop_) ShowApples();
        }
        if (shop_) shop_->feedingStorePart->UpdateTimer(UntilNextApple(model_));
        ShowNotice(isReady && IsOnMap() && !shop_ && !model_.notificationSeen.Value());
        co_yield NextFrame{};
    }
    while (!ShopOnMap()) co_yield NextFrame{};
    // FeedingState needs the shop right at its start, so the wait above lasts until the shop is on
    // top.
    BeginExit<FeedingState>();
}

void IdleState::EndExit() {
    whileInShop_.End();
    ShowNotice(false);
    if (shop_) shop_->SetActiveAllButtons(true);  // an apple may be on its way
    shop_ = nullptr;
}

void IdleState::LookForShop() {
    StoreDialog* shop = ShopOnMap();
    if (!shop) return;
    shop_ = shop;
    shop->ShowFeeding(true);
    FeedingStorePart& part = *shop->feedingStorePart;
    // This runs at each change of dialogs. If the former handlers stayed, one apple would be
    // counted several times.
    whileInShop_.End();
    whileInShop_ += part.OnStartCollectingApple.Add([this] { shop_->SetActiveAllButtons(false); });
    whileInShop_ += part.OnAppleCollected.Add([this] { AppleCollected(); });
    if (IsNextAppleReady(model_)) model_.notificationSeen.SetValue(true);
    ShowApples();
}

// One that is on its way falls back into its place.
void IdleState::ShowApples() const {
    int collected = model_.collectedFoodPart.Value();
    // With 1 collected and the wait over, apple 2 is offered; while the wait lasts, none is.
    shop_->feedingStorePart->Init(model_.feedingsCount, model_.feedingNumber.Value(), collected,
                                  IsNextAppleReady(model_) ? collected + 1 : FeedingStorePart::kNone);
    shop_->SetActiveAllButtons(true);
}

void IdleState::AppleCollected() {
    CountApple(model_);
    bool isLast = model_.collectedFoodPart.Value() == model_.foodPartsCount;
    // With three apples and the default settings, the first two start a wait of 60 minutes and the
    // third one of 720.
    model_.nextFoodPartReady.SetValue(InMinutes(isLast ? settings_.nextFoodInterval : settings_.nextFoodPartInterval));
    model_.notificationSeen.SetValue(false);
    Log::Info("[IdleState] AppleCollected: {}", model_.collectedFoodPart.Value());
    ShowApples();
}

Routine FeedingState::Execute() {
    shop_ = ShopOnMap();
    shop_->SetActiveAllButtons(false);
    co_yield Meal();
}

// It counts when all of it has been seen; whoever leaves before that sees it again.
Routine FeedingState::Meal() {
    Ref<FeedingDialog> dialog = UIManager::OpenDialog<FeedingDialog>();
    // The shop is set back only when the dialog has had its time to open, so the change takes
    // place behind it.
    co_yield RealSeconds{UIManager::DIALOG_SHOW_DURATION};
    int done = model_.feedingNumber.Value();
    if (shop_) {
        shop_->SetActiveScrollView(true);
        FeedingStorePart& part = *shop_->feedingStorePart;
        part.Init(model_.feedingsCount, done, 0, FeedingStorePart::kNone);
        part.UpdateTimer(UntilNextApple(model_));
        part.InitApplesWithTimerAppearance();
    }
    while (dialog) co_yield NextFrame{};
    if (shop_) shop_->feedingStorePart->PlayApplesWithTimerAppearance(done);
    co_yield RealSeconds{kApplesComeBack};
    if (model_.collectedFoodPart.Value() < model_.foodPartsCount) {  // another player's by now
        BeginExit<IdleState>();
        co_return;
    }
    ++done;
    // Drawn before the number wraps, so the fifth feeding of five shows as 5 and not as 0.
    if (shop_) shop_->feedingStorePart->Init(model_.feedingsCount, done, 0, FeedingStorePart::kNone);
    model_.collectedFoodPart.SetValue(0);
    // With five feedings to a reward, 3 is saved as 3 but 5 as 0. As done is at least 1 here, 0
    // means that the round is full.
    model_.feedingNumber.SetValue(done % model_.feedingsCount);
    if (model_.feedingNumber.Value() == 0)
        BeginExit<RewardState>();
    else
        BeginExit<IdleState>();
}

void FeedingState::EndExit() {
    if (shop_) shop_->SetActiveAllButtons(true);
    shop_ = nullptr;
}

Routine RewardState::Execute() {
    // This also keeps the remainder below from dividing by zero.
    if (settings_.awards.empty()) {
        BeginExit<IdleState>();
        co_return;
    }
    // The settings may have changed since the number was saved: 4 with three groups gives 1.
    size_t number = static_cast<size_t>(model_.rewardNumber.Value()) % settings_.awards.size();
    Log::Info("[RewardState] Reward number: {}", number);
    EventGiftDialogData gift{.awards = settings_.awards[number].awards};
    // Claimed before the dialog opens, and the next number is set too, so neither depends on how
    // the dialog ends.
    App::RewardManager()->ClaimAwards(gift.awards);
    model_.rewardNumber.SetValue(static_cast<int>((number + 1) % settings_.awards.size()));
    GameEconomy::LogGot(kFirstRewardId + static_cast<int>(number), 1, StatisticLogLocations::LEVEL_MAP);
    StoreDialog* shop = ShopOnMap();
    if (shop) gift.giftStartTransform = shop->feedingStorePart->giftTransform;
    Ref<FeedingGiftDialog> dialog = UIManager::OpenDialog<FeedingGiftDialog>();
    dialog->Initialize(std::move(gift));
    // The gift starts from a place in this shop, so the shop closes only after the dialog has been
    // given it.
    if (shop) shop->Close();
    while (dialog) co_yield NextFrame{};
    BeginExit<IdleState>();
}

}  // namespace Feeding::States
