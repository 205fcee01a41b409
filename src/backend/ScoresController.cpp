/*
 * Compares the player's local scores with the backend's rows and brings the lower side up. With no
 * rows at all, each local score becomes a new one. Otherwise higher rows are taken into the save,
 * higher local scores update their rows, and levels without a row get one.
 */
#include "backend/ScoresController.h"

#include <set>
#include <utility>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "engine/base/Log.h"

APP_PART(ScoresController);

namespace {

// Levels without a positive local score are left out, so no empty rows are created.
std::vector<LevelScoreData> ScoresWithoutRow(const std::set<int>& levelsWithRow) {
    std::vector<LevelScoreData> scores;
    for (int level = 1; level <= AppConfig::LastScoredLevel; ++level) {
        int score = App::SaveData().FindScore(level);
        if (score > 0 && !levelsWithRow.contains(level)) scores.push_back({.levelNum = level, .scores = score});
    }
    return scores;
}

}  // namespace

void ScoresController::OnGetScoreEventHandler() {
    std::vector<LevelScoreData> scores = ScoresWithoutRow({});
    if (!scores.empty()) VellCloudHelper::Cloud().Db().CreateNewScoreData(scores);
}

// A level that isn't finished here, because the player has begun anew, takes none.
void ScoresController::OnGetScoreFromServer(const std::vector<LevelsData>& rows) {
    LocalSaveData& save = App::SaveData();
    std::set<int> levels;
    std::vector<std::pair<int, int>> raised;
    std::vector<LevelScoreData> beaten;
    for (const LevelsData& row : rows) {
        if (row.levelNum > AppConfig::LastScoredLevel) continue;
        // Noted even when the scores are equal or the row isn't taken; otherwise ScoresWithoutRow
        // could create a second row for the level.
        levels.insert(row.levelNum);
        int score = save.FindScore(row.levelNum);
        // With 500 here and 300 in the row, the row is updated through its objectId. With 300 here
        // and 500 there, the save is raised, provided the level is within maxDoneLevel.
        if (score > row.scores)
            beaten.push_back({.levelNum = row.levelNum, .scores = score, .lvlID = row.objectId});
        else if (score < row.scores && row.levelNum <= save.maxDoneLevel.Value())
            raised.emplace_back(row.levelNum, row.scores);
    }
    if (!raised.empty()) save.SetScores(raised);
    std::vector<LevelScoreData> added = ScoresWithoutRow(levels);
    ParseDB& db = VellCloudHelper::Cloud().Db();
    if (!beaten.empty()) {
        Log::Info("-->>  Update to Cloud; scores, cnt:{}", beaten.size());
        db.UpdateScoreData(beaten);
    }
    if (!added.empty()) {
        Log::Info("-->>  Create new in Cloud; scores, cnt:{}", added.size());
        db.CreateNewScoreData(added);
    }
}
