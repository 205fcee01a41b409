/*
 * Ends a level, won or lost, with a chain of one command that is started beside the step queue.
 * The command first reports the end to the host, then either shows the win or marks the location
 * as failed and offers a retry. Refusing that offer leads to the map, or to the editor if the
 * level came from there.
 */
#include "rules/end/ShowLevelCompleteCommand.h"

#include "app/App.h"
#include "board/config/LocConfig.h"
#include "board/config/LocationData.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

void ShowLevelCompleteCommand::Show(const std::shared_ptr<CompleteLevelData>& result) {
    auto show = std::make_shared<ShowLevelCompleteCommand>();
    show->Add(std::make_shared<ShowLevelCompleteDialogCommand>(result));
    Loc().queue->ExecuteSimultaniously(show, StepQueuePriority::Automatch);
}

Routine ShowLevelCompleteDialogCommand::Execute() {
    LevelHost& host = LevelHost::Current();
    host.LevelEnded(completeData_);
    if (completeData_->win) {
        host.ShowWin(completeData_);
        const LocationData& level = *completeData_->location;
        // Written on each win, so winning any other level clears it again.
        App::Models().map->lastLevelWon = level.IsOfMap() && level.Number() == AppConfig::LevelCount;
    } else {
        OfferRetry();
    }
    co_yield Seconds{LocConfig::StepTime() * 0.5f};
}

void ShowLevelCompleteDialogCommand::OfferRetry() const {
    completeData_->location->isFail = true;
    // The callback holds its own share of the data, so it can run after this command is gone.
    LevelHost::Current().OfferRetry(completeData_->location, [data = completeData_] { GoToLevelMap(*data); });
    LevelHost::Current().ShowAdOnComplete(false);
}

void ShowLevelCompleteDialogCommand::GoToLevelMap(const CompleteLevelData& completeData) {
    if (completeData.location->isEditor)
        LevelHost::Current().GoToEditor(completeData.location);
    else
        LevelHost::Current().GoToMap();
}
