#include "screens/road/AppLevelHost.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "rules/level/Location.h"
#include "screens/road/LevelRoad.h"
#include "screens/road/LocationsController.h"

namespace {

AppControllers& Controllers() { return App::Controllers(); }
const std::shared_ptr<LocationData>& Level() { return App::Location()->model->locationData; }

}  // namespace

int AppLevelHost::EpisodeId() const { return LevelRoad::EpisodeOf(*Level()); }

void AppLevelHost::StartLevel() { Controllers().locations->StartLevel(*Level()); }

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

void AppLevelHost::ShowWin(const std::shared_ptr<CompleteLevelData>&) { LevelRoad::Current().ShowWin(); }

void AppLevelHost::OfferRetry(const std::shared_ptr<LocationData>&, std::function<void()>) {
    LevelRoad::Current().ShowLoss();
}
