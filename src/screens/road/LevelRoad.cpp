#include "screens/road/LevelRoad.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/BoostersController.h"
#include "board/config/LevelsMapHubData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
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
#include "screens/boosters/LevelBoosterDialogs.h"
#include "screens/level/LocationScreen.h"
#include "screens/road/LevelResultDialog.h"
#include "screens/road/TitleScreen.h"
#include "views/UIManager.h"
#include "views/transitions/PrefabTransition.h"

namespace {

constexpr int kLevelsOfEpisode = 20;
constexpr float kCoverSeconds = 0.25f;
constexpr float kPauseBeforeLoss = 0.6f;

}  // namespace

// Outlives the screens that come and go on the way.
class LevelRoad::Walker : public Component {};

LevelRoad& LevelRoad::Current() { return dynamic_cast<LevelRoad&>(LevelHost::Current()); }

void LevelRoad::Begin() {
    auto road = std::make_shared<LevelRoad>();
    SceneObject& object = SceneObject::Create("LevelRoad");
    object.SetSurvives(true);
    road->walker_ = object.Add<Walker>();
    LevelHost::SetCurrent(road);
    BoosterDialogs::SetCurrent(std::make_shared<LevelBoosterDialogs>());
    road->ShowTitle();
}

void LevelRoad::ShowTitle() {
    auto* title = UIManager::ForceChangeToScreen<TitleScreen>();
    walker_->Start(PlayAfterTitle(title ? title->shownSeconds : 0));
}

// Or at once, when the player taps.
Routine LevelRoad::PlayAfterTitle(float seconds) {
    double end = Clock::RealTime() + seconds;
    co_yield Until{[end] { return Clock::RealTime() >= end || Input::Pointer().wentDown; }};
    if (auto level = LevelBehind(App::SaveData().maxDoneLevel.Value()))
        Play(std::move(level));
    else
        Log::Error("There are no levels to play.");
}

std::shared_ptr<LocationData> LevelRoad::LevelBehind(int number) {
    const MapData& map = *App::Models().map;
    auto next = map.GetLocationByNum(WorldType::main, MathHelper::ToInt(int64_t{number} + 1));
    return next ? next : map.GetLocationByNum(WorldType::main, 1);
}

void LevelRoad::Play(std::shared_ptr<LocationData> level) {
    isOpening_ = true;
    walker_->StopRoutines();
    walker_->Start(Open(std::move(level)));
}

Routine LevelRoad::Open(std::shared_ptr<LocationData> level) {
    co_yield Cover();
    UIManager::DialogManager().CloseAll();
    BaseScreen* before = UIManager::ScreenManager().CurrentScreen();
    Ref<TitleScreen> title = dynamic_cast<TitleScreen*>(before);
    if (before && !title) before->Object().Destroy();  // and with it the level before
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
    if (!Screen()) co_return;
    if (!cover_) {
        CanvasGroup& cover = PrefabTransition::MakeOverlay();
        cover.alpha = 0;
        cover_ = cover.Object();
    }
    co_yield Tween::Fade(*cover_->Get<CanvasGroup>(), 1, kCoverSeconds).InRealTime();
}

void LevelRoad::Uncover() {
    Ref<SceneObject> cover = std::exchange(cover_, nullptr);
    if (!cover) return;
    Tween::Fade(*cover->Get<CanvasGroup>(), 0, kCoverSeconds).InRealTime().OnComplete([cover] { cover->Destroy(); });
}

int LevelRoad::EpisodeId() const { return (App::Location()->model->locationData->Number() - 1) / kLevelsOfEpisode + 1; }

void LevelRoad::OnLevelStart() {
    App::Controllers().boosterController->SetupBoostersVisibility(*App::Location()->model->locationData);
}

void LevelRoad::Complete(const std::shared_ptr<CompleteLevelData>& result) {
    result_ = result;
    int number = result->location->Number();
    auto& maxDone = App::SaveData().maxDoneLevel;
    bool ofMap = App::Models().map->GetLocationByNum(WorldType::main, number) != nullptr;
    if (result->win && ofMap && number > maxDone.Value()) maxDone.SetValue(number);
    LocationScreenHost::Complete(result);
}

// By now the save knows all of the level.
void LevelRoad::LogLevelComplete(const CompleteLevelData&) { App::SaveData().Save(); }

void LevelRoad::BackToMap() { Play(App::Location()->model->locationData); }

void LevelRoad::ShowWin(const std::shared_ptr<CompleteLevelData>& result) {
    auto next = LevelBehind(result->location->Number());
    ShowResult(next ? next : result->location);
}

void LevelRoad::OfferRetry(const std::shared_ptr<LocationData>& level, std::function<void()>) {
    if (result_->isManualQuit)
        Play(level);  // which is what the player asked for
    else
        walker_->Start(ShowLoss(level));
}

// When the last pieces have come to rest.
Routine LevelRoad::ShowLoss(std::shared_ptr<LocationData> level) {
    co_yield RealSeconds{kPauseBeforeLoss};
    ShowResult(std::move(level));
}

void LevelRoad::ShowResult(std::shared_ptr<LocationData> next) {
    auto* dialog = UIManager::OpenDialog<LevelResultDialog>();
    if (!dialog) return;
    dialog->onPlay = [this, next = std::move(next)] { Play(next); };
    dialog->Initialize(result_);
}
