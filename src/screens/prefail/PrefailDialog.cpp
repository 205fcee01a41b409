/*
 * Offers further moves for diamonds when a level is about to be lost. Buying runs from AddMoves
 * through the diamonds check and the wallet to OnDiamondUsed, which hands out the moves and
 * resumes the level. The dialog closes when the moves have landed. Leaving runs from OnExit
 * through at most one question per tap to DoExit, which stores an action that OnHideEnd carries
 * out. isPaying_ stands between both paths: while it is set, DoExit does nothing.
 */
#include "screens/prefail/PrefailDialog.h"

#include <algorithm>
#include <string>
#include <utility>

#include "ads/RewardedVideo.h"
#include "analytics/GameEconomy.h"
#include "analytics/LoggingDialogsController.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/rewards/RewardsTools.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "board/config/LocConfig.h"
#include "board/config/LocationData.h"
#include "board/config/RewardsConfig.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/UserData.h"
#include "effects/explosions/AddBombsCommand.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/GameEventsManager.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsLossDialogs.h"
#include "events/story/StorySaleGameEvent.h"
#include "events/story/StorySaleGameEventDialog.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/utils/TextUtils.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/commands/CycleCommands.h"
#include "rules/level/Location.h"
#include "rules/turn/SimpleCommands.h"
#include "rules/turn/StepQueue.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "screens/prefail/PrefailFigureAnimations.h"
#include "screens/prefail/PrefailRewardItem.h"
#include "shop/store/StoreController.h"
#include "social/competition/CompetitionManager.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"

COMPONENT(PrefailDialog, BaseDialog)
    .Needs("addMovesButton", &PrefailDialog::addMovesButton)
    .Needs("exitButton", &PrefailDialog::exitButton)
    .Field("videoButton", &PrefailDialog::videoButton)
    .Needs("price", &PrefailDialog::price)
    .Field("textReward", &PrefailDialog::textReward)
    .Needs("rewardItems", &PrefailDialog::rewardItems)
    .Needs("movesObject", &PrefailDialog::movesObject)
    .Needs("rewardParticleTemplate", &PrefailDialog::rewardParticleTemplate)
    .Field("figure", &PrefailDialog::figure)
    .Needs("buttonsCanvas", &PrefailDialog::buttonsCanvas)
    .Field("normalLevelObjects", &PrefailDialog::normalLevelObjects)
    .Field("hardLevelObjects", &PrefailDialog::hardLevelObjects)
    .Method("FinishAnimations", &PrefailDialog::FinishAnimations);

namespace {

constexpr int kMoves = 5;
constexpr float kPauseForMoves = 7;  // in steps of the board
constexpr float kMusicBackAfterMoves = 1.5f;
constexpr float kAfterVideo = 1;

// What the economy's table calls what was bought.
constexpr int kContinue = 1;
constexpr int kDiamondsForVideo = 3;

RewardsConfig::PrefailReward BombsOf(int offer) { return RewardsConfig::GetPrefailContinueReward(offer); }

// Offers count from 1, and those beyond the table take its last price. With three prices, offer 2
// reads index 1, offer 5 reads index 2 and offer 0 reads index 0. The table needs at least one
// entry.
int PriceOf(int offer) {
    const auto& prices = RewardsConfig::kMovesPrices;
    return prices[static_cast<size_t>(std::clamp(offer, 1, static_cast<int>(prices.size())) - 1)];
}

SyncedDiamonds& Wallet() { return *App::Models().user->coins; }

// By the time this runs the player may have bought moves or left. Then the clock must not be
// stopped, so the level's state is asked again.
void StandStillAgain() {
    if (App::Location() && App::Location()->State() == LocState::Pause) Clock::SetScale(0);
}

// What a video has brought reaches the wallet when it has flown there, or when the game is quit meanwhile.
class FlyingDiamonds : public Component {
public:
    void Send(int count) {
        count_ = count;
        Start(Fly());
    }

protected:
    void OnQuit() override { Land(); }

private:
    Routine Fly() {
        // Real seconds, since the game's clock may stand at zero during the pause.
        co_yield RealSeconds{kAfterVideo};
        Land();
        PlaySound(&UISounds::diamondsAdded);
        Object().Destroy();
    }
    // The count is taken out as it is paid, so a second landing adds 0 instead of paying twice.
    void Land() { Wallet().AddDiamonds(std::exchange(count_, 0)); }

    int count_ = 0;
};

// Whether the dialog is still there or not.
void PayForVideo(int diamonds, StatisticLogLocations location) {
    // The amount travels on a scene object of its own, so closing the dialog doesn't lose it.
    SceneObject::Create("FlyingDiamonds").Add<FlyingDiamonds>().Send(diamonds);
    App::Controllers().statisticController->LogRewardedAdSuccess();
    GameEconomy::LogSpent(ItemType::Ads, 1, kDiamondsForVideo, diamonds, location);
}

}  // namespace

void PrefailDialog::OnWake() {
    AddController(*addMovesButton, [this] { AddMoves(); });
    AddController(*exitButton, [this] { OnExit(); });
    if (videoButton) AddController(*videoButton, [this] { OnVideo(); });
}

// The context is the number of the offer, and price and bombs both follow from it. The flag for a
// hard level has to be set before this, and three reward items must be there.
void PrefailDialog::OnInitialize() {
    movesPrice_ = PriceOf(contextData);
    price->text = TextUtils::Format(movesPrice_);
    auto bombs = BombsOf(contextData);
    rewardItems[0]->SetElement(bombs.reward1);
    rewardItems[1]->SetElement(bombs.reward2);
    rewardItems[2]->SetElement(bombs.reward3);
    for (const auto& object : normalLevelObjects) object->SetActive(!isHardLevel);
    for (const auto& object : hardLevelObjects) object->SetActive(isHardLevel);
    ShowVideoButton();
}

void PrefailDialog::ShowVideoButton() const {
    if (!videoButton) return;
    videoButton->Object().SetActive(RewardedVideo::IsAvailable(RewardedAd::PreDefeat));
    textReward->text = "+" + std::to_string(RewardedVideo::Reward(RewardedAd::PreDefeat));
}

void PrefailDialog::OnVideo() {
    // The location is copied because the dialog may be gone when the reward comes. The payment
    // goes through in either case, and just the show needs the dialog.
    auto granted = [self = Ref<PrefailDialog>(this), location = own_](int diamonds) {
        PayForVideo(diamonds, location);
        if (self) self->ShowDiamonds(diamonds);
    };
    RewardedVideo::Show(RewardedAd::PreDefeat, granted, logVideo_);
}

void PrefailDialog::LogVideo(const std::string& outcome) {
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::RewarderADS_predefeat_button, outcome);
}

// They fly in the time of play, which the paused level doesn't notice.
void PrefailDialog::ShowDiamonds(int diamonds) {
    auto award = std::make_shared<Award>();
    award->count = diamonds;
    award->localizedCount = "+" + std::to_string(diamonds);
    award->source = "pre fail";
    // The flight starts from a separate object at the button's place, because the button itself is
    // switched off next.
    SceneObject& start = SceneObject::Create("Diamonds", &Object());
    start.transform.SetPosition(videoButton->Place().Position());
    videoButton->Object().SetActive(false);
    Clock::SetScale(1);
    // The clock was set going for the flight. Stopping it again is not tied to this dialog, so it
    // also happens if the dialog has closed meanwhile.
    auto flown = [] { DelayedCalls::AddDelayedAction(nullptr, &StandStillAgain, kAfterVideo); };
    RewardsTools::CreateRewardParticle({award}, rewardParticleTemplate, start, {}, {}, flown, 0, kAfterVideo);
}

// The check started here is ended by OpenShop, by OnDiamondUsed or at the latest when the dialog
// begins to hide.
void PrefailDialog::AddMoves() {
    diamondsCheck_.Start([this] { OnDiamondsChecked(); }, false);
}

void PrefailDialog::OnDiamondsChecked() {
    // Having exactly the price is enough. With one diamond less the shop opens and no payment is
    // tried.
    if (Wallet().ViewValue() < movesPrice_) return OpenShop();
    // Set before the request, so that an answer that comes at once isn't overwritten afterwards.
    isPaying_ = true;
    Wallet().UseDiamonds(movesPrice_, [self = Ref<PrefailDialog>(this)](auto result) {
        if (self) self->OnDiamondUsed(result);
    });
}

void PrefailDialog::OpenShop() {
    diamondsCheck_.Finish();
    App::Controllers().store->OpenForMissingDiamonds(location_);
}

// Success and a missing connection both count as bought, and isPaying_ then stays set so that the
// player can't leave while the moves fly in. Too few diamonds lead to the shop and an error to a
// message. After both, the flag is down and buying or leaving is possible again.
void PrefailDialog::OnDiamondUsed(UseDiamondsCallbackResult result) {
    isPaying_ = result == UseDiamondsCallbackResult::Success || result == UseDiamondsCallbackResult::NoInternet;
    if (result == UseDiamondsCallbackResult::NotEnought) return OpenShop();
    diamondsCheck_.Finish();
    if (result == UseDiamondsCallbackResult::Error) {
        UIManager::OpenDialog<NoInternetDialog>();
        return;
    }
    if (xmasLightsDialog_) xmasLightsDialog_->Close();
    GameEconomy::LogSpent(ItemType::Diamonds, movesPrice_, kContinue, contextData, location_);
    App::Controllers().statisticController->LogDiamondsSpent();
    // The queue is filled before Resume, so the board finds the pause and the bombs waiting when
    // it goes on.
    OnAddMoves();
    ++App::Location()->continuesUsed;
    App::Location()->Resume();
}

// What stands first on the queue keeps the level from being lost again before the moves have landed.
void PrefailDialog::OnAddMoves() {
    // From here on the purchase can't be started a second time.
    DisableAllButtons();
    if (reAsk_) reAsk_->Close();
    if (figure) figure->ShowBuyMovesAnimation();
    PlaySoundWithMuteMusic(&LocationSounds::addMoves, kMusicBackAfterMoves);
    StepQueue& queue = *App::Location()->queue;
    // The wait grows with the board's step: at a step of 0.2 seconds it would be 7 * 0.2 = 1.4
    // seconds.
    queue.Add(std::make_shared<PauseCommand>(LocConfig::StepTime() * kPauseForMoves), StepQueuePriority::Automatch);
    queue.Add(std::make_shared<AddBombsCommand>(BombsOf(contextData).ToList()), StepQueuePriority::Automatch);
    Vec2 start = movesObject->transform.Position().XY();
    movesObject->SetActive(false);
    // The checks for completion and shuffling are queued once the moves have arrived, whether the
    // dialog still exists or not.
    LocationScreenHost::Screen()->AddMoves(start, kMoves, [self = Ref<PrefailDialog>(this)] {
        if (self) self->FinishAnimations();
        StepQueue& afterwards = *App::Location()->queue;
        afterwards.Add(std::make_shared<CheckCompletion>(), StepQueuePriority::Automatch);
        afterwards.Add(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
    });
}

// The exit action is cleared first. Otherwise OnHideEnd would lose the level that has just been
// continued.
void PrefailDialog::FinishAnimations() {
    exitAction_ = nullptr;
    Close();
}

// The lights' question comes first, and the second one is tried if that didn't open. If neither
// opens, the player leaves at once.
void PrefailDialog::OnExit() {
    if (!AskForXmasLights() && !AskAgain()) DoExit();
}

bool PrefailDialog::AskForXmasLights() {
    if (!App::Controllers().xmasLightsController->IsAtStake(*App::Location()->model->locationData)) return false;
    auto* dialog = UIManager::OpenDialog<XmasLightsPrefailDialog>();
    xmasLightsDialog_ = dialog;
    if (!dialog) return false;
    XmasLightsPrefailData data;
    data.OnGiveUp = [this] { DoExit(); };
    data.OnContinue = [this] { AddMoves(); };
    data.continuePrice = movesPrice_;
    dialog->Initialize(std::move(data));
    return true;
}

bool PrefailDialog::AskAgain() {
    // The custom question is taken out as it is used, so it is asked once. It may yield no dialog,
    // and then the competition can still open one.
    auto custom = std::exchange(customPrefailAction, nullptr);
    reAsk_ = custom ? custom() : nullptr;
    const CompetitionManager& competition = *App::CompetitionManager();
    // The flag is used up just when the competition is at stake. After that, another tap on exit
    // finds neither question left and goes on to DoExit.
    bool asksForCompetition = competition.IsAtStake() && std::exchange(showCompetition_, false);
    if (!reAsk_ && asksForCompetition) reAsk_ = UIManager::OpenDialog<PredefeatReAskDialog>();
    if (!reAsk_) return false;
    // The buy and exit buttons stay in use over the question, so their canvases are ordered to fit
    // it.
    reAsk_->SetCanvasesOverride(buttonsCanvas);
    reAsk_->SetHard(isHardLevel);
    reAsk_->OnClose = [this] { DoExit(); };
    if (asksForCompetition)
        reAsk_->SetCompetition(competition.PlayedEvent()->element, competition.CurrentMultiplier(),
                               competition.DowngradedMultiplier());
    return true;
}

void PrefailDialog::DoExit() {
    if (isPaying_) return;
    // The action holds the level itself, which keeps it alive until the dialog has hidden. It
    // resumes the level before losing it, as the dialog was opened over a paused one.
    exitAction_ = [level = App::Location()->shared_from_this()] {
        level->Resume();
        level->Lose();
    };
    Close();
}

// The question doesn't close itself, so it is taken along on every way out.
void PrefailDialog::Close() {
    if (reAsk_) reAsk_->Close();
    DataContextDialog::Close();
}

void PrefailDialog::OnHideBegin() {
    diamondsCheck_.Finish();
    DataContextDialog::OnHideBegin();
}

void PrefailDialog::OnHideEnd() {
    DataContextDialog::OnHideEnd();
    // After a purchase there is no action, and the level simply goes on.
    if (!exitAction_) return;
    auto* sale = App::GameEventsManager()->GetEvent<StorySaleGameEvent>();
    // On a level of the map, a running sale whose welcome hasn't been shown gets its dialog first,
    // and the action is passed on to it. During a change of screen, or if any other condition
    // fails, the level is lost right here.
    bool isOfMap = App::Location() && App::Location()->model->locationData->IsOfMap();
    if (isOfMap && sale && sale->IsActive() && !sale->Progress().showedWelcome && !UIManager::IsChangingScreen())
        sale->OpenGameEventWelcomeDialog()->exitAction = exitAction_;
    else
        exitAction_();
}
