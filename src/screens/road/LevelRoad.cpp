/*
 * Leads the player from the title straight through the levels, one after another, with a result
 * dialog between them. Begin creates a single object that survives screen changes; its routines
 * wait for the title and the consent, then hand the first open level to the LocationsController.
 * Play stops what is still waiting and starts Open, which covers the old level, builds the new one
 * and uncovers it. The flag isOpening_ keeps results of the old level from showing meanwhile, and
 * cover_ is shared by the pause before a loss and the change of levels.
 */
#include "screens/road/LevelRoad.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LevelsMapHubData.h"
#include "board/config/LocationData.h"
#include "consent/ConsentRoad.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/scene/Clock.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "foundation/utils/MathHelper.h"
#include "rules/builders/BuildLocCommand.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/road/LevelResultDialog.h"
#include "screens/road/LocationsController.h"
#include "screens/road/TitleScreen.h"
#include "views/UIManager.h"
#include "views/transitions/PrefabTransition.h"

namespace {

constexpr int kLevelsOfEpisode = 20;
constexpr float kCoverSeconds = 0.25f;
constexpr float kPauseBeforeLoss = 0.7f;

Ref<LevelRoad> currentRoad;

}  // namespace

LevelRoad& LevelRoad::Current() { return *currentRoad; }

void LevelRoad::Begin() {
    SceneObject& object = SceneObject::Create("LevelRoad");
    object.SetSurvives(true);
    currentRoad = object.Add<LevelRoad>();
    currentRoad->ShowTitle();
}

// Level numbers start at 1, hence the shift: levels 1 to 20 give episode 1, and 21 gives (21 - 1)
// / 20 + 1 = 2.
int LevelRoad::EpisodeOf(const LocationData& level) { return (level.Number() - 1) / kLevelsOfEpisode + 1; }

void LevelRoad::ShowTitle() {
    auto* title = UIManager::ForceChangeToScreen<TitleScreen>();
    Start(PlayAfterTitle(title ? title->shownSeconds : 0));
}

// Or at once, when the player taps.
Routine LevelRoad::PlayAfterTitle(float seconds) {
    double end = Clock::RealTime() + seconds;
    co_yield Until{[end] { return Clock::RealTime() >= end || Input::Pointer().wentDown; }};
    // Consent is settled before the first level is chosen and played, whether the title ran its
    // time or was tapped away.
    co_yield ConsentRoad::Run();
    if (auto level = LevelBehind(App::SaveData().maxDoneLevel.Value()))
        App::Controllers().locations->Play(level);
    else
        Log::Error("There are no levels to play.");
}

std::shared_ptr<LocationData> LevelRoad::LevelBehind(int number) {
    const MapData& map = *App::Models().map;
    // The sum is made in 64 bits, so that even the largest int doesn't overflow. After the last
    // level there is no next one, and the road begins again at level 1; null is left only if that
    // is missing too.
    auto next = map.GetLocationByNum(WorldType::main, MathHelper::ToInt(int64_t{number} + 1));
    return next ? next : map.GetLocationByNum(WorldType::main, 1);
}

void LevelRoad::Play(std::shared_ptr<LocationData> level) {
    // Set before the routines are stopped, so that a result of the old level is refused from here
    // on. Stopping them also ends a pause before a loss; its cover stays in cover_ and Cover uses
    // it again.
    isOpening_ = true;
    StopRoutines();
    Start(Open(std::move(level)));
}

Routine LevelRoad::Open(std::shared_ptr<LocationData> level) {
    co_yield Cover();
    UIManager::DialogManager().CloseAll();
    BaseScreen* before = UIManager::ScreenManager().CurrentScreen();
    // The title is spared here, as it stays in view while the first level is built and leaves at
    // the end. The reference is tested again then, because frames have passed.
    Ref<TitleScreen> title = dynamic_cast<TitleScreen*>(before);
    if (before && !title) before->Object().Destroy();  // and with it the level before
    // The old screen and its level get a frame to go before the new level is built.
    co_yield NextFrame{};
    co_yield std::make_shared<BuildLocCommand>(std::move(level), false)->Run();
    if (auto* screen = UIManager::ForceChangeToScreen<LocationScreen>())
        screen->Initialize(App::Location()->shared_from_this());
    isOpening_ = false;
    co_yield NextFrame{};  // the panels are still where they will be seen later
    Uncover();
    if (title) title->Leave();
}

Routine LevelRoad::Cover() {
    // Without a level on screen there is nothing to hide: at the first start the title does that.
    if (!LocationScreenHost::Screen()) co_return;
    if (!cover_) {
        CanvasGroup& cover = PrefabTransition::MakeOverlay();
        cover.alpha = 0;
        cover_ = cover.Object();
    }
    co_yield Tween::Fade(*cover_->Get<CanvasGroup>(), 1, kCoverSeconds).InRealTime();
}

void LevelRoad::Uncover() {
    // Emptied before the fade begins, so that a Play during the fade makes a cover of its own and
    // doesn't rely on one that is about to be destroyed.
    Ref<SceneObject> cover = std::exchange(cover_, nullptr);
    if (!cover) return;
    Tween::Fade(*cover->Get<CanvasGroup>(), 0, kCoverSeconds).InRealTime().OnComplete([cover] { cover->Destroy(); });
}

void LevelRoad::ShowWin() {
    auto next = LevelBehind(result_->location->Number());
    ShowResult(next ? next : result_->location);
}

void LevelRoad::ShowLoss() {
    if (isOpening_) return;
    if (result_->isManualQuit)
        App::Controllers().locations->Play(result_->location);  // which is what the player asked for
    else
        Start(ShowResultAfterPause());
}

// When the last pieces have come to rest. Meanwhile an unseen cover keeps the player's taps from the ended level.
Routine LevelRoad::ShowResultAfterPause() {
    CanvasGroup& cover = PrefabTransition::MakeOverlay();
    cover.alpha = 0;
    // Kept in the member so that Cover can take it over if the player leaves during the pause.
    cover_ = cover.Object();
    co_yield RealSeconds{kPauseBeforeLoss};
    std::exchange(cover_, nullptr)->Destroy();
    ShowResult(result_->location);
}

// Not of a level that is being left: the next one stands there already.
void LevelRoad::ShowResult(std::shared_ptr<LocationData> next) {
    if (isOpening_) return;
    auto* dialog = UIManager::OpenDialog<LevelResultDialog>();
    if (!dialog) return;
    // The level to play is bound now: the next one after a win, the same one after a loss. The
    // dialog has its callback before it learns the result.
    dialog->onPlay = [next = std::move(next)] { App::Controllers().locations->Play(next); };
    dialog->Initialize(result_);
}
