/*
 * Carries out what a claimed place means beyond the prize: ChangeLeague moves the player between
 * leagues, and LogReward reports the prize to the backend and the statistics. The two are
 * independent and hold no state; they work on the shared cloud data and leave the progress
 * untouched.
 */
#include "social/competition/CompetitionOutcome.h"

#include <algorithm>

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/LocalSaveData.h"
#include "data/SettingsData.h"
#include "engine/base/Log.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/utils/StringUtil.h"
#include "social/competition/CompetitionProgress.h"

void CompetitionOutcome::ChangeLeague(const CompetitionConfig::Config& settings, int league, int index) {
    if (index < 0) return Log::Warning("Cannot find player data");
    // The rule for the change comes from the league the event was played in, while the step below
    // starts from the player's league in the cloud data. The two may differ.
    const auto* data = settings.League(league);
    if (!data) return Log::Warning("Cannot find league data");
    int highest = std::ranges::max(settings.leagues, {}, &CompetitionConfig::Config::LeagueData::league).league;
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // Places count from 1 in ChangeAt, so index 0 asks for place 1. With 5 as the highest league,
    // a step of +1 leads from 3 to 4 but leaves 5 at 5. The inner max keeps the upper bound from
    // falling below 1, which clamp doesn't allow.
    int next = std::clamp(cloud.competitionLeague + data->ChangeAt(index + 1), 1, std::max(1, highest));
    // Compared before the new league is stored, or a rise could no longer be seen.
    if (next > cloud.competitionLeague) PlaySound(&UISounds::leagueUp);
    cloud.competitionLeague = next;
    cloud.isLeagueNew = true;
    cloud.SaveLocalData();
    cloud.UpdatePlayer({{"competitionLeague", next}});
}

void CompetitionOutcome::LogReward(const CompetitionProgress& progress, int index) {
    constexpr int kLocation = 1000;
    constexpr int kFirstPlace = 81;
    constexpr int kLastPlace = 84;
    constexpr int kGot = 3;
    int location = progress.eventId + kLocation;
    Log::Info("ClaimReward location: {}, event id: {}", location, progress.eventId);
    const LocalSaveData& save = App::SaveData();
    StatisticController& statistics = *App::Controllers().statisticController;
    int maxDoneLevel = save.maxDoneLevel.Value();
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // The item type follows the place up to a limit: index 0 gives 81, index 2 gives 83, and from
    // index 3 on it stays 84.
    cloud.Db().SaveEconomyData({{"levelNum", maxDoneLevel},
                                {"installDate", StringUtil::ToParseDateFormat(save.installDate.Value())},
                                {"isPaid", cloud.wasAnyPurchase},
                                {"loses", save.GetLosesCount(maxDoneLevel)},
                                {"action", kGot},
                                {"itemType", std::min(kFirstPlace + index, kLastPlace)},
                                {"platform", App::Models().settings->platformId},
                                {"levelMode", statistics.LevelMode()},
                                {"location", location},
                                {"itemAmount", 1}});
    statistics.LogCompetition(progress.collected, index + 1, progress.league);
}
