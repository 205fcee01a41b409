/*
 * Builds the game's shared objects on first use and hands them out through static getters. The
 * getters go through All, which makes the one Shared and fills it step by step; Models can come
 * earlier, as soon as somebody asks. End takes everything down, and the next getter builds a new
 * set. The running Location is kept apart and builds nothing.
 */
#include "app/App.h"

#include <utility>

#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/AppView.h"
#include "data/AppData.h"
#include "engine/scene/FrameLoop.h"

// Members are destroyed from the last to the first, so the managers go before the view, the models
// and the controllers. Moving a field changes what a destructor can still use.
struct App::Shared {
    std::shared_ptr<AppControllers> controllers;
    std::shared_ptr<LevelRedactor> redactor;
    std::shared_ptr<AppData> models;
    std::shared_ptr<AppView> view;
    // The leading colons are needed where App has a getter of the same name, which hides the
    // class.
    std::shared_ptr<::GameEventsManager> gameEventsManager;
    std::shared_ptr<::DataManager> dataManager;
    std::shared_ptr<::EpisodesManager> episodesManager;
    std::shared_ptr<::PlayerForceTransactionManager> playerForceTransactionManager;
    std::shared_ptr<::StarChestsManager> starChestsManager;
    std::shared_ptr<::LeaderBoardsManager> leaderBoardsManager;
    std::shared_ptr<RewardsManager> rewardManager;
    std::shared_ptr<::GoldenPotManager> goldenPotManager;
    std::shared_ptr<::CompetitionManager> competitionManager;
};

namespace {

// Outside Shared, so that asking for the location or setting it doesn't build the whole game.
std::shared_ptr<Location> runningLocation;

}  // namespace

// Its value matters less than its initializer, which registers End before main gets to work.
const bool App::kEnds = FrameLoop::OnReset(&App::End);

App::Shared* App::shared_ = nullptr;

App::Shared& App::All() {
    if (shared_) return *shared_;
    // There before it is filled: whoever is being built looks here for what stands already.
    Shared& all = *(shared_ = new Shared());
    all.controllers = std::make_shared<AppControllers>();
    // Apart from make_shared, so that the pointer above is already set when a controller's
    // constructor calls Controllers().
    all.controllers->Build();
    AppPart<LevelRedactor>::Build(all.redactor);
    // Does nothing if a controller or the redactor has asked for the models before; otherwise they
    // are built now, ahead of the view and the managers.
    Models();
    all.view = std::make_shared<AppView>();
    AppPart<::GameEventsManager>::Build(all.gameEventsManager);
    AppPart<::DataManager>::Build(all.dataManager);
    AppPart<::EpisodesManager>::Build(all.episodesManager);
    AppPart<::PlayerForceTransactionManager>::Build(all.playerForceTransactionManager);
    AppPart<::StarChestsManager>::Build(all.starChestsManager);
    AppPart<::LeaderBoardsManager>::Build(all.leaderBoardsManager);
    AppPart<RewardsManager>::Build(all.rewardManager);
    AppPart<::GoldenPotManager>::Build(all.goldenPotManager);
    AppPart<::CompetitionManager>::Build(all.competitionManager);
    return all;
}

void App::End() {
    // Let go first, while the shared objects still stand for its destructor.
    runningLocation = nullptr;
    delete shared_;  // in the reverse order; what is left can still be used meanwhile
    shared_ = nullptr;
}

AppControllers& App::Controllers() { return *All().controllers; }

AppData& App::Models() {
    Shared& all = All();
    if (!all.models) {
        // Stored before Build for the same reason as the controllers: a model that calls Models()
        // meanwhile gets this object instead of starting another.
        all.models = std::make_shared<AppData>();
        all.models->Build();
    }
    return *all.models;
}

MediaController& App::Media() { return *Controllers().mediaController; }
LocalSaveData& App::SaveData() { return *Models().saveData; }
AppView& App::View() { return *All().view; }

Location* App::Location() { return runningLocation.get(); }
void App::SetLocation(std::shared_ptr<::Location> location) { runningLocation = std::move(location); }

// This and the getters below return null for a part that is not built yet or whose class has not
// registered itself.
LevelRedactor* App::Redactor() { return All().redactor.get(); }
GameEventsManager* App::GameEventsManager() { return All().gameEventsManager.get(); }
DataManager* App::DataManager() { return All().dataManager.get(); }
EpisodesManager* App::EpisodesManager() { return All().episodesManager.get(); }
PlayerForceTransactionManager* App::PlayerForceTransactionManager() {
    return All().playerForceTransactionManager.get();
}
StarChestsManager* App::StarChestsManager() { return All().starChestsManager.get(); }
LeaderBoardsManager* App::LeaderBoardsManager() { return All().leaderBoardsManager.get(); }
RewardsManager* App::RewardManager() { return All().rewardManager.get(); }
GoldenPotManager* App::GoldenPotManager() { return All().goldenPotManager.get(); }
CompetitionManager* App::CompetitionManager() { return All().competitionManager.get(); }
