/*
 * Answers for a level without a host: the result is logged and shown, running out of moves loses,
 * and the lights land at once.
 */
#include "rules/level/LevelHost.h"

#include "app/App.h"
#include "engine/base/Log.h"
#include "rules/end/ShowLevelCompleteCommand.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"

void LevelHost::Complete(const std::shared_ptr<CompleteLevelData>& result) {
    Log::Info("Level {} with {} points", result->win ? "won" : "lost", result->score);
    ShowLevelCompleteCommand::Show(result);
}

Routine LevelHost::OfferContinue(int /*count*/) {
    // The level is paused during the offer, so it resumes before it is lost.
    App::Location()->Resume();
    App::Location()->Lose();
    co_return;
}

void LevelHost::FlyXmasLights(int wins, std::vector<std::optional<Point>> points, std::function<void(int)> landed,
                              std::function<void()> over) {
    for (int i = 0; i < wins && i < static_cast<int>(points.size()); ++i)
        if (points[static_cast<size_t>(i)]) landed(i);
    // Called even when no light had a cell.
    over();
}
