/*
 * Leads a level from the request to play it to the record of its result. Play checks the lives and
 * changes to the loader, StartLevel takes the life, and Complete settles what the end changes: the
 * highest finished level, lives, festive lights and notifications, then the result on the screen.
 * LogLevelComplete builds a JSON record from the result, the save and the running level and hands
 * it to the cloud. The helpers for the record read App::Location() without a check, so they need a
 * level that is still there.
 */
#include "screens/road/LocationsController.h"

#include <fmt/format.h>

#include <algorithm>

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/SettingsData.h"
#include "data/UserData.h"
#include "events/lights/XmasLightsController.h"
#include "foundation/types/WorldType.h"
#include "foundation/utils/StringUtil.h"
#include "notifications/NotificationCenter.h"
#include "rules/boosters/BoostersController.h"
#include "rules/end/ShowLevelCompleteCommand.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/lives/LivesController.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/road/LevelModeController.h"
#include "screens/road/UnfinishedWin.h"

APP_PART(LocationsController);

namespace {

constexpr int kCountedColorOfDecoration = 8;  // its levels tell of this goal only

}  // namespace

void LocationsController::Play(const std::shared_ptr<LocationData>& data) {
    // A request that comes while screens change is dropped; otherwise a quick second one would
    // announce the level twice.
    if (UIManager::IsChangingScreen()) return;
    // Without lives there are three ways out, and none starts the level: one from the editor goes
    // back there, a running one gives way to the map, and elsewhere the dialog about lives opens.
    if (Models().user->lives->State() == LivesState::EMPTY) {
        if (data->isEditor)
            LevelHost::Current().GoToEditor(data);
        else if (App::Location())
            UIManager::ChangeScreen<LevelsMapLoaderScreen>();
        else
            Controllers().lives->OpenLivesDialog();
        return;
    }
    // Listeners hear of the level before the loader is created, even if ChangeScreen then returns
    // null and nothing is loaded.
    OnLocationPlayStarted(*data);
    if (auto* loader = UIManager::ChangeScreen<LocationLoaderScreen>()) loader->Initialize(data);
}

void LocationsController::StartLevel(const LocationData& data) {
    Controllers().boosterController->SetupBoostersVisibility(data);
    // The life is taken here and not in Play, so a level that was requested but never began costs
    // nothing. Levels outside the map cost no life at all.
    if (data.IsOfMap()) Models().user->lives->UseLive();
    App::SaveData().lastPlayedLevelData.Set(data);
}

void LocationsController::ReturnLife() {
    Models().user->lives->RestoreLive();
    Models().user->lives->ResetUsedLives();
}

void LocationsController::OnQuit() {
    const auto& level = App::Location();
    // Once something was done in the level, the life stays spent.
    if (!level || level->model->progress->HasBegun()) return;
    // When IsAtStake holds for this level, the life isn't given back, even though nothing was
    // done.
    if (!Controllers().xmasLightsController->IsAtStake(*level->model->locationData)) ReturnLife();
}

void LocationsController::Complete(const std::shared_ptr<CompleteLevelData>& data) {
    int number = data->location->Number();
    // The normal end takes over from the note of an unfinished win. If the note stayed, TakeUp
    // would count the same win again at the next start.
    UnfinishedWin::Forget();
    if (XmasLightsController::IsNew(*data->location)) Controllers().xmasLightsController->LevelCompleted(data->win);
    if (data->win && IsOnMap(*data->location)) {
        // Compared before CountAsDone, which raises maxDoneLevel: the first win of level 12 finds
        // 11 here and sets the flag, a replay finds 12 and doesn't.
        if (App::SaveData().maxDoneLevel.Value() < number) App::StarChestsManager()->levelCompleted = true;
        CountAsDone(number);
    }
    if (data->win)
        NotificationCenter::Instance().CancelDefeatLevel(number);
    else
        NotificationCenter::Instance().ScheduleDefeatLevel(number);
    // Read before LevelCompleted, which can change it. The animation runs when the count really
    // fell, and is given the count from before.
    int lives = Models().user->lives->Lives();
    Controllers().lives->LevelCompleted(data->win);
    if (Models().user->lives->Lives() < lives) Controllers().lives->ShowUsedLiveAnimation(lives);
    ShowLevelCompleteCommand::Show(data);
    // Has to follow CountAsDone: with 11 levels done, a win of level 12 makes both numbers 12 and
    // sets the flag, while a loss leaves 11 against 12.
    Models().map->animateOpening = data->location->IsOfMap() && App::SaveData().maxDoneLevel.Value() == number;
    if (data->win && data->location->IsOfMap()) Controllers().statisticController->LogLevelComplete(number);
}

bool LocationsController::IsOnMap(const LocationData& level) {
    // The kind of the level isn't enough: the main world must also hold one with this number, or a
    // win doesn't move maxDoneLevel.
    return level.IsOfMap() && Models().map->GetLocationByNum(WorldType::main, level.Number());
}

void LocationsController::CountAsDone(int level) {
    auto& maxDone = App::SaveData().maxDoneLevel;
    // The highest level never falls here: with 12 stored, another win of level 5 changes nothing
    // and logs no step up, but the data is still saved below.
    if (maxDone.Value() < level) {
        maxDone.SetValue(level);
        Controllers().statisticController->LogUp(level);
    }
    VellCloudHelper::Cloud().SaveLocalData();
}

void LocationsController::LogLevelComplete(const CompleteLevelData& data) {
    // The number comes from the running level, the version and kind from data.location, so both
    // must be the same level.
    Json record = CollectWinLoseSatistic(data, App::Location()->model->locationData->Number());
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // A win is logged and followed by a sync; a loss is logged alone, with isBroken telling
    // whether the player quit by hand.
    if (data.win) {
        cloud.LogVictory(record);
        cloud.StartSync(false);
    } else {
        record["isBroken"] = data.isManualQuit;
        cloud.LogFailure(record);
    }
}

// Reads the save and the lives as they are at the moment of the call, so it matters whether
// Complete has already changed them. OnStatistics gets the record by reference as the last step,
// and listeners can still add or change fields.
Json LocationsController::CollectWinLoseSatistic(const CompleteLevelData& data, int levelNum) {
    const LocalSaveData& save = App::SaveData();
    Json record;
    record["scores"] = data.score;
    record["levelNum"] = levelNum;
    record["maxDoneLevel"] = save.maxDoneLevel.Value();
    record["platform"] = Models().settings->platformId;
    bool ofMap = data.location->IsOfMap();
    // Versions and losses in the save belong to levels of the map; others bring the version in
    // their own data and report 0 losses.
    record["levelVersion"] =
        ofMap ? LocalSaveData::GetActualLevelVersion(levelNum) : data.location->levelData->Version();
    record["loses"] = ofMap ? save.GetLosesCount(levelNum) : 0;
    record["installDate"] = StringUtil::ToParseDateFormat(save.installDate.Value());
    record["isPaid"] = UserData::IsPaidUser();
    record["levelMode"] = Controllers().levelModeController->LevelMode();
    record["movesLeft"] = data.movesLeft;
    record["skippedTipNum"] = App::Location()->model->tipsModel->skipedTipsIndex;
    record["lives"] = Models().user->lives->Lives();
    record["continues"] = UsedContinues();
    record["internalBoosters"] = UsedInternalBoosters();
    record["boostersOnStart"] = UsedExternalBoosters();
    record["sessionNum"] = save.sessionCount.Value();
    record["goals"] = GetGoalsStats();
    // Shifted by one: index 0 is sent as 1, and -1 as 0.
    record["squirrelBoosters"] = data.location->winStreakBoostersIndex + 1;
    // While the lights are off the key is absent. Otherwise its value is text that looks like an
    // array, not a JSON array as for the boosters above.
    if (auto lights = UsedXmasLights()) record["xmasLightsBooster"] = *lights;
    OnStatistics(record);
    return record;
}

std::array<int, 4> LocationsController::UsedContinues() {
    int used = App::Location()->continuesUsed;
    // Five continues give {1, 1, 1, 2}: three flags, then the number beyond the third. The max
    // keeps that last number from going below 0.
    return {used > 0, used > 1, used > 2, std::max(used - 3, 0)};
}

std::array<int, 3> LocationsController::UsedInternalBoosters() {
    const Location& level = *App::Location();
    // Counts, not flags as for the boosters on start. The place in the array alone tells which
    // booster is meant, so the order must stay.
    return {level.GetUsedBoostersCount(BoosterType::HummerBooster),
            level.GetUsedBoostersCount(BoosterType::HorizontalBomb),
            level.GetUsedBoostersCount(BoosterType::VerticalBomb)};
}

std::array<int, 3> LocationsController::UsedExternalBoosters() {
    const auto& onStart = App::Location()->model->locationData->boostersOnStart;
    // Gives 1 when the type is in the list and 0 when not; a type listed twice still gives 1.
    auto has = [&](BoosterType type) { return static_cast<int>(std::ranges::find(onStart, type) != onStart.end()); };
    return {has(BoosterType::FlyPlusLinePrelevelBooster), has(BoosterType::AreaPlusLinePrelevelBooster),
            has(BoosterType::ColorPrelevelBooster)};
}

// "[1, 1, 0]" for two.
std::optional<std::string> LocationsController::UsedXmasLights() {
    const XmasLightsController& lights = *Controllers().xmasLightsController;
    if (!lights.data->IsActive()) return {};
    int used = lights.willFailWins;
    return fmt::format("[{:d}, {:d}, {:d}]", used > 0, used > 1, used > 2);
}

std::vector<std::array<int, 3>> LocationsController::GetGoalsStats() {
    const LocModel& model = *App::Location()->model;
    bool ofDecoration = model.locationData->levelData->WorldNum() == static_cast<int>(WorldType::decoration);
    std::vector<std::array<int, 3>> stats;
    for (const Ref<IGoal>& goal : model.goals->goals) {
        const auto* simple = dynamic_cast<const RemoveSimpleGoal*>(goal.Get());
        // Other kinds of goals fail the cast and are skipped. The record holds the colour plus
        // one, so in the decoration world only colour 7 passes, as 7 + 1 is 8.
        if (!simple || (ofDecoration && simple->color + 1 != kCountedColorOfDecoration)) continue;
        stats.push_back({simple->color + 1, simple->Current(), simple->total});
    }
    return stats;
}
