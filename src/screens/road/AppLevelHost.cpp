#include "screens/road/AppLevelHost.h"

#include <utility>

#include "ads/AdsController.h"
#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/road/LevelRoad.h"
#include "screens/road/LocationsController.h"
#include "views/dialogs/ConfirmDialogController.h"

namespace {

AppControllers& Controllers() { return App::Controllers(); }
const std::shared_ptr<LocationData>& Level() { return App::Location()->model->locationData; }

}  // namespace

int AppLevelHost::EpisodeId() const { return LevelRoad::EpisodeOf(*Level()); }

void AppLevelHost::OnLevelStart() { Controllers().initialStepController->OnLevelStart(Level()->Number()); }

void AppLevelHost::StartLevel() { Controllers().locations->StartLevel(*Level()); }

void AppLevelHost::OnMakeOwnMove() { Controllers().initialStepController->OnMakeOwnMove(Level()->Number()); }

void AppLevelHost::ConfirmQuit(std::function<void()> leave) {
    using Icon = ConfirmDialog::IconType;
    auto question = Controllers().confirmDialogController;
    bool hasLentLife = App::Models().user->lives->UsedLivesForLocation() > 0;
    question->OpenConfirmDialog(hasLentLife ? Icon::Lives : Icon::Default,
                                hasLentLife ? "exit_lvl_dial_main" : "exit_lvl_dial_unlim", "exit_lvl_btn",
                                "btn_cancel", [question, leave = std::move(leave)] {
                                    question->ClearData();
                                    leave();
                                });
}

void AppLevelHost::BackToMap() {
    LivesData& lives = *App::Models().user->lives;
    lives.RestoreLive();
    lives.ResetUsedLives();
    Controllers().locations->Play(Level());
}

void AppLevelHost::Complete(const std::shared_ptr<CompleteLevelData>& result) {
    LevelRoad::Current().SetResult(result);
    Controllers().locations->Complete(result);
}

void AppLevelHost::LogLevelComplete(const CompleteLevelData& result) {
    Controllers().locations->LogLevelComplete(result);
    App::SaveData().Save();  // by now it knows all of the level
}

// A lost level counts as well.
void AppLevelHost::LevelEnded(const std::shared_ptr<CompleteLevelData>& result) {
    Controllers().initialStepController->OnLevelWin(result->location->Number());
}

void AppLevelHost::ShowWin(const std::shared_ptr<CompleteLevelData>&) { LevelRoad::Current().ShowWin(); }

void AppLevelHost::OfferRetry(const std::shared_ptr<LocationData>&, std::function<void()>) {
    LevelRoad::Current().ShowLoss();
}

void AppLevelHost::LogMovesTutorial(const char* step) {
    Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::MovesTutorial, step);
}

void AppLevelHost::ShowAdOnComplete(bool win) { Controllers().ads->ShowAdOnComplete(win); }
