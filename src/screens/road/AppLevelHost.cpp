#include "screens/road/AppLevelHost.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/model/LocModel.h"
#include "data/LocalSaveData.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "screens/road/LevelRoad.h"

int AppLevelHost::EpisodeId() const { return LevelRoad::EpisodeOf(*App::Location()->model->locationData); }

void AppLevelHost::OnLevelStart() {
    App::Controllers().boosterController->SetupBoostersVisibility(*App::Location()->model->locationData);
}

void AppLevelHost::BackToMap() { LevelRoad::Current().Play(App::Location()->model->locationData); }

void AppLevelHost::Complete(const std::shared_ptr<CompleteLevelData>& result) {
    LevelRoad::Current().Complete(result);
    LevelHost::Complete(result);
}

// By now the save knows all of the level.
void AppLevelHost::LogLevelComplete(const CompleteLevelData&) { App::SaveData().Save(); }

void AppLevelHost::ShowWin(const std::shared_ptr<CompleteLevelData>&) { LevelRoad::Current().ShowWin(); }

void AppLevelHost::OfferRetry(const std::shared_ptr<LocationData>&, std::function<void()>) {
    LevelRoad::Current().ShowLoss();
}
