/*
 * Answers a running level's requests: it reads the level from App::Location() and passes each
 * request on to the app's controllers, dialogs and screens. Callbacks travel with the request, so
 * the level goes on when a dialog hides, closes or is answered. Where a dialog can't be opened,
 * several methods fall back to LevelHost or run the callback at once. Complete stores the result
 * that OfferRetry reads, so it has to come first. Offers after a level wait in PauseAtRest and
 * then check again whether the screen is changing, because the player may have left meanwhile.
 */
#include "screens/road/AppLevelHost.h"

#include <utility>

#include "ads/AdsController.h"
#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "board/config/LocationData.h"
#include "board/config/RewardsConfig.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "data/abtests/ABTestingModel.h"
#include "editor/browser/RedactorLoaderScreen.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "effects/view/ViewGroup.h"
#include "engine/ui/Canvas.h"
#include "events/GameEventsManager.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsLocationBoostersDialog.h"
#include "events/lights/XmasLightsLossDialogs.h"
#include "events/pot/GoldenPotAnnounceDialog.h"
#include "events/winstreak/WinStreakAddBoostersDialog.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/prefail/PrefailDialog.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/road/LocationsController.h"
#include "screens/road/UnfinishedWin.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/TipsDialog.h"
#include "screens/tips/UITipsDialog.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialogController.h"
#include "views/transitions/PrefabTransition.h"

namespace {

constexpr float kPauseAtRest = 0.7f;
constexpr int kMovesTutorialTest = 15;
constexpr int kGroupWithTutorial = 2;

AppControllers& Controllers() { return App::Controllers(); }
// Looked up anew at each call, so the helpers below need a level to be loaded: neither
// App::Location() nor its model is checked for null here.
const std::shared_ptr<LocationData>& Level() { return App::Location()->model->locationData; }

}  // namespace

// A level of the map reports the episode that holds its number. Other levels, and a number that no
// episode claims, report the player's current episode instead.
int AppLevelHost::EpisodeId() const {
    const EpisodeData* episode = Level()->IsOfMap() ? App::EpisodesManager()->EpisodeOf(Level()->Number()) : nullptr;
    return episode ? episode->id : App::EpisodesManager()->CurrentEpisodeId();
}

void AppLevelHost::OnLevelStart() {
    if (Level()->IsOfMap()) Controllers().initialStepController->OnLevelStart(Level()->Number());
}

void AppLevelHost::StartLevel() { Controllers().locations->StartLevel(*Level()); }

void AppLevelHost::AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& actions) {
    Controllers().xmasLightsController->AddActionsBeforeMoves(*Level(), actions);
}

void AppLevelHost::FlyXmasLights(int wins, std::vector<std::optional<Point>> points, std::function<void(int)> landed,
                                 std::function<void()> over) {
    auto* dialog = UIManager::OpenDialog<XmasLightsLocationBoostersDialog, InstantTransition>();
    if (!dialog) return LevelHost::FlyXmasLights(wins, std::move(points), std::move(landed), std::move(over));
    // The end is tied to the dialog's hiding, and the handler is added before Initialize hands
    // over the data, so that it is in place however soon the dialog hides. Without a dialog, the
    // line above lets the base class take over with the callbacks still unmoved.
    dialog->OnHideEndEvent.Add(nullptr, [over = std::move(over)](BaseView&) { over(); });
    dialog->Initialize({.winsCount = wins, .points = std::move(points), .OnBlow = std::move(landed)});
}

// The callback is moved in just one of the two branches, so whoever brings the boosters, the
// dialog or the base class, receives it whole.
void AppLevelHost::BringBoosters(const std::vector<ElementType>& boosters,
                                 std::function<void(std::vector<Vec2>)> shown) {
    if (auto* dialog = UIManager::OpenDialog<WinStreakAddBoostersDialog>())
        dialog->Initialize(boosters, std::move(shown));
    else
        LevelHost::BringBoosters(boosters, std::move(shown));
}

void AppLevelHost::SpendXmasLights() { Controllers().xmasLightsController->LevelStarted(); }

void AppLevelHost::OnMakeOwnMove() {
    if (Level()->IsOfMap()) Controllers().initialStepController->OnMakeOwnMove(Level()->Number());
}

// Tells whether there was a tip to close, so that the caller can see if its request was used up by
// the tip.
bool AppLevelHost::CloseTip() {
    TipsDialog* tip = App::Location()->view->tipDialog.Get();
    if (tip) tip->Close();
    return tip;
}

void AppLevelHost::ConfirmQuit(std::function<void()> leave) {
    using Icon = ConfirmDialog::IconType;
    auto question = Controllers().confirmDialogController;
    // A life counts as lent when at least one was used for this level. Then the question shows the
    // lives icon and the text about it; with 0 used, as with unlimited lives, the neutral pair is
    // shown.
    bool hasLentLife = App::Models().user->lives->UsedLivesForLocation() > 0;
    question->OpenConfirmDialog(hasLentLife ? Icon::Lives : Icon::Default,
                                hasLentLife ? "exit_lvl_dial_main" : "exit_lvl_dial_unlim", "exit_lvl_btn",
                                "btn_cancel", [question, leave = std::move(leave)] {
                                    // The question's data is cleared before leaving, since leave()
                                    // may change the screen or open other dialogs. The lambda
                                    // holds its own copy of the controller pointer for this.
                                    question->ClearData();
                                    leave();
                                });
}

// True means that the warning is open and now holds giveUp, which runs if the player gives up
// there. False means that nothing is at stake or no dialog could be opened; giveUp is then not
// called.
bool AppLevelHost::WarnBeforeQuit(std::function<void()> giveUp) {
    if (!Controllers().xmasLightsController->IsAtStake(*Level())) return false;
    auto* dialog = UIManager::OpenDialog<XmasLightsWillLoseDialog>();
    if (dialog) dialog->Initialize({.OnGiveUp = std::move(giveUp), .OnContinue = {}});
    return dialog;
}

void AppLevelHost::BackToMap() {
    // The life goes back before the screen changes, on both ways out. Levels of the editor return
    // to the editor with their data, the others to the map.
    Controllers().locations->ReturnLife();
    if (Level()->isEditor)
        GoToEditor(Level());
    else
        GoToMap();
}

// Meanwhile an unseen cover keeps taps from the level.
Routine AppLevelHost::PauseAtRest() {
    CanvasGroup& cover = PrefabTransition::MakeOverlay();
    cover.alpha = 0;
    // As a child of the level's screen the cover is destroyed together with it, which is why the
    // reference is tested after the pause before Destroy.
    if (auto* level = LocationScreenHost::Screen()) cover.Object().SetParent(&level->Object());  // and goes with it
    Ref<SceneObject> covering = cover.Object();
    co_yield RealSeconds{kPauseAtRest};
    if (covering) covering->Destroy();
    // The cover is gone by now; an interstitial that is still up is waited for without a time
    // limit, so the whole pause lasts at least 0.7 real seconds and possibly much longer.
    if (Controllers().ads->IsInterstitialShown())
        co_yield Until{[] { return !Controllers().ads->IsInterstitialShown(); }};
}

Routine AppLevelHost::OfferContinue(int count) {
    co_yield PauseAtRest();
    // The pause spans many frames, so the screen may have begun to change. An offer opened now
    // would belong to a level that is being left.
    if (UIManager::IsChangingScreen()) co_return;
    auto* offer = UIManager::OpenDialog<PrefailDialog>();
    if (!offer) {
        // With no dialog to show, the base class decides how the offer ends, and this routine
        // waits for it.
        co_yield LevelHost::OfferContinue(count);
        co_return;
    }
    offer->isHardLevel = Level()->IsHard();
    offer->Initialize(count);
}

bool AppLevelHost::ShowMovesTutorial(std::function<void()> shown, std::function<void()> skipped) {
    // The tutorial explains the offer beneath it, so the topmost dialog has to be the
    // PrefailDialog, and the player has to own at least the first price: with a price of 90, 89
    // coins are too few and 90 are enough. Outside the chosen test group it is not shown either.
    // When this returns false, neither callback is called.
    bool isOffered = dynamic_cast<PrefailDialog*>(UIManager::DialogManager().TopDialog()) != nullptr;
    bool canPay = App::Models().user->coins->ViewValue() >= RewardsConfig::kMovesPrices.front();
    if (!isOffered || !canPay || App::Models().abTesting->GetABGroup(kMovesTutorialTest) != kGroupWithTutorial)
        return false;
    auto tutorial = Controllers().tips->GetUITipsByType("MovesTutorial");
    if (!tutorial) return false;
    auto* dialog = UIManager::OpenDialog<UITipsDialog>();
    dialog->OnSkip = std::move(skipped);
    dialog->OnShowEndEvent.Add(nullptr, [shown = std::move(shown)](BaseView&) { shown(); });
    dialog->Initialize(tutorial);
    return true;
}

void AppLevelHost::GoToMap() {
    if (auto* loader = UIManager::ChangeScreen<LevelsMapLoaderScreen>()) loader->Initialize({.loadedFromLevel = true});
}

void AppLevelHost::GoToEditor(const std::shared_ptr<LocationData>& level) {
    if (auto* loader = UIManager::ChangeScreen<RedactorLoaderScreen>()) loader->Initialize(level);
}

// The lights are told again with the result, which changes nothing then.
void AppLevelHost::GoalsMet(int score) {
    // The win is remembered with its score as soon as the goals are met, while the level is still
    // running.
    UnfinishedWin::Remember(*Level(), score);
    if (XmasLightsController::IsNew(*Level())) Controllers().xmasLightsController->LevelCompleted(true);
}

// The won level waits for its end.
void AppLevelHost::AnnounceGoldReserve(const PotChange& change, std::function<void()> closed) {
    auto* dialog = UIManager::IsChangingScreen() ? nullptr : UIManager::OpenDialog<GoldenPotAnnounceDialog>();
    // The level waits for closed(), so it is called at once when the screen is changing or no
    // dialog opens; otherwise the level would wait for ever.
    if (!dialog) return closed();
    dialog->OnHideEndEvent.Add(nullptr, [closed = std::move(closed)](BaseView&) { closed(); });
    dialog->Initialize(change);
}

void AppLevelHost::Complete(const std::shared_ptr<CompleteLevelData>& result) {
    // Stored before the controller is told, because what follows from Complete may lead to
    // OfferRetry, which reads it without a null check.
    result_ = result;
    Controllers().locations->Complete(result);
}

void AppLevelHost::LogLevelComplete(const CompleteLevelData& result) {
    // Levels of the editor are left out of the log, but the save below is written for them too.
    if (!result.location->isEditor) Controllers().locations->LogLevelComplete(result);
    App::SaveData().Save();  // by now it knows all of the level
}

void AppLevelHost::ShowWin(const std::shared_ptr<CompleteLevelData>& result) {
    // Once a screen change has begun, the win dialog is left out, as it would open over a level
    // that is going away.
    if (!UIManager::IsChangingScreen()) UIManager::OpenDialog<CompleteLevelDialog>()->Initialize(result);
}

// A lost level counts as well, but none that its designer tries.
void AppLevelHost::LevelEnded(const std::shared_ptr<CompleteLevelData>& result) {
    if (!result->location->isEditor) App::GameEventsManager()->LevelEndedEvent(*result);
    if (result->location->IsOfMap()) Controllers().initialStepController->OnLevelWin(result->location->Number());
}

void AppLevelHost::OfferRetry(const std::shared_ptr<LocationData>& level, std::function<void()> declined) {
    if (result_->isManualQuit) return declined();  // which is what the player asked for
    // The routine runs on the level's screen. It gets the level, the flag and the callback by
    // value, so it doesn't depend on result_ during the pause.
    if (auto* screen = LocationScreenHost::Screen())
        screen->Start(OfferRetryAfterPause(level, result_->isNoMoreMoves, std::move(declined)));
}

Routine AppLevelHost::OfferRetryAfterPause(std::shared_ptr<LocationData> level, bool isStuck,
                                           std::function<void()> declined) {
    co_yield PauseAtRest();
    if (UIManager::IsChangingScreen()) co_return;
    if (level->isEditor && isStuck) {  // its designer wouldn't see why
        auto* reason = UIManager::OpenDialog<InfoRedactorDialog>();
        reason->Initialize("No match can be made on this board any more.");
        // A stuck level of the editor gets an explanation in place of the retry offer, and closing
        // that counts as declining.
        reason->CloseEvent.Add(nullptr, std::move(declined));
        co_return;
    }
    auto* dialog = UIManager::OpenDialog<PreLevelDialog>();
    dialog->Initialize(level);
    dialog->onCloseAction = std::move(declined);
}

void AppLevelHost::LogMovesTutorial(const char* step) {
    Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::MovesTutorial, step);
}

void AppLevelHost::ShowAdOnComplete(bool win) {
    // An advertisement is asked for only while the level's screen stays, so that it doesn't come
    // up in the middle of a change.
    if (!UIManager::IsChangingScreen()) Controllers().ads->ShowAdOnComplete(win);
}
