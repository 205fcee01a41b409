#include "backend/ScoresController.h"

#include <vector>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/ParseDB.h"
#include "backend/VellCloudMain.h"
#include "data/LocalSaveData.h"

APP_PART(ScoresController);

void ScoresController::OnGetScoreEventHandler() {
    constexpr int kLastLevel = 889;  // the last one has no score there
    std::vector<LevelScoreData> scores;
    for (int level = 1; level <= kLastLevel; ++level) {
        int score = App::SaveData().FindScore(level);
        if (score > 0) scores.push_back({.levelNum = level, .scores = score});
    }
    if (!scores.empty()) VellCloudHelper::Cloud().Db().CreateNewScoreData(scores);
}
