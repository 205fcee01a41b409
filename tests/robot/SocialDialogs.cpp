// Samples of the dialogs of the competition and the rankings.

#include <array>
#include <memory>
#include <string>

#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "robot/DialogSamples.h"
#include "social/competition/CompetitionCoefficientDialog.h"
#include "social/competition/CompetitionDialog.h"
#include "social/competition/CompetitionLeagueInfoDialog.h"
#include "social/competition/CompetitionRewardDialog.h"
#include "social/competition/CompetitionWellcomeDialog.h"
#include "social/leaderboards/CachedLeaderBoardData.h"
#include "social/leaderboards/ChangeNameDialog.h"
#include "social/leaderboards/LeaderboardDialog.h"
#include "social/leaderboards/LeaderboardInfoDialog.h"
#include "views/UIManager.h"

namespace {

// Six names in several scripts, one of them very long, so that a list shows at once how fonts and
// narrow columns cope. They repeat: player 6 has the name of player 0.
const char* NameOf(int player) {
    constexpr std::array kNames{"Олена", "さくら", "Maximiliane-Viktoria von und zu Hohenfels", "민준", "Zoë", "Łucja"};
    return kNames[static_cast<size_t>(player) % kNames.size()];
}

// An event that has just begun and ends in 23 hours and 12 minutes. Every chest in it is the same,
// so it makes no difference to the contents which one a sample picks.
CompetitionConfig::Data SampleEvent() {
    CompetitionConfig::Reward chest{.flyPlusLine = 1, .bow = 2, .lives = 120, .coins = 300};
    return {.eventId = 1,
            .startDate = ServerTime::UtcNow(),
            .endDate = ServerTime::UtcNow() + TimeSpan::FromHours(23.2),
            .element = 1,
            .rewards = {{1, {chest, chest, chest, chest}}, {4, {chest, chest, chest, chest}}}};
}

// The place is the player's, from 0.
template <int place, int previous = -1, int count = 30>
void ShowRanking() {
    CompetitionDialogData data{.data = SampleEvent(), .league = 4};
    for (int i = 0; i < count; ++i) {
        // The % binds more tightly than the +, so each id has six digits before "id": i = 0 gives
        // 123757, i = 10 gives 102956. As 99991 is prime, no two players of a list share one.
        std::string id = std::to_string(100000 + 7919 * (i + 3) % 99991) + "id";
        // The numbers collected fall evenly with the place: with 30 players by 597 each, from
        // 18420 for the first to 1107 for the last. The row at the given place gets the id of the
        // real player, by which it can be told from the others. Rows 5, 12, 19 and so on have no
        // name, to show what the dialog does then.
        data.items.push_back({.index = i,
                              .collected = 18420 - i * 17910 / count,
                              .playerId = i == place ? VellCloudHelper::Cloud().playerId : id,
                              .playerName = i % 7 == 5 ? "" : NameOf(i)});
    }
    // This is static and outlives the dialog, so it is set for each sample, also to the default
    // -1; otherwise the place from the sample before would still hold.
    CompetitionDialog::PreviousPlayerIndex = previous;
    UIManager::OpenDialog<CompetitionDialog>()->Initialize(std::move(data));
}

template <int place>
void ShowCompetitionPrize() {
    // The place changes from sample to sample, but the chest is the first one of the event each
    // time.
    UIManager::OpenDialog<CompetitionRewardDialog>()->Show(place, SampleEvent().rewards[0].rewards[0]);
}

// The place is the player's; 0: none.
template <int place, int previous = 0, bool isFirstTime = false>
void ShowLeaderboard() {
    // The dialog is opened without arguments, so what it is to show has to be in this shared cache
    // before.
    CachedLeaderBoardData& data = *kCachedLeaderBoardData;
    const std::string& player = VellCloudHelper::Cloud().playerId;
    // Assigns the whole object, which also empties the sorted list; else the rows of each sample
    // would be added to those of the last.
    data = {.currentPlayerLeaderBoardData = {.playerId = {player}, .maxDoneLevel = 87, .name = "Ida"},
            .lastUpdatePlayerGlobalPosition = previous,
            .tutorialPassed = !isFirstTime};
    // Rows count from 1 here, and the levels fall by 7 a place, from 393 to 190. With place 0 no
    // row matches, and the player isn't in the list.
    for (int i = 1; i <= 30; ++i) {
        LeaderBoards::LeaderBoardData one{.playerId = {i == place ? player : std::to_string(100000 + 7919 * i)},
                                          .maxDoneLevel = 400 - 7 * i,
                                          .name = NameOf(i),
                                          .position = i};
        data.sortedLeaderboardData.push_back(std::make_shared<LeaderBoards::LeaderBoardData>(one));
    }
    UIManager::OpenDialog<LeaderboardDialog>();
}

// Places count differently in the two lists. In the competition they start at 0, so 29 is the last
// of 30 rows, and 60 of 100 lies far down a long list. In the leaderboard they start at 1, and its
// "Last" uses 0, a player outside the 30 rows.
const bool kSocialDialogs = DialogSamples::Add({
    {"CompetitionCoefficientDialog", [] { UIManager::OpenDialog<CompetitionCoefficientDialog>()->Initialize(1); }},
    {"CompetitionDialog", &ShowRanking<3, 9>},
    {"CompetitionDialog/First", &ShowRanking<0>},
    {"CompetitionDialog/Last", &ShowRanking<29>},
    {"CompetitionDialog/Full", &ShowRanking<60, -1, 100>},
    {"CompetitionDialog/Middle", &ShowRanking<14>},
    {"CompetitionLeagueInfoDialog", [] { UIManager::OpenDialog<CompetitionLeagueInfoDialog>()->Initialize({4, {}}); }},
    {"CompetitionLeagueInfoDialog/Top",
     [] { UIManager::OpenDialog<CompetitionLeagueInfoDialog>()->Initialize({6, {}}); }},
    {"CompetitionRewardDialog", &ShowCompetitionPrize<1>},
    {"CompetitionRewardDialog/4", &ShowCompetitionPrize<4>},
    {"CompetitionWellcomeDialog",
     [] { UIManager::OpenDialog<CompetitionWellcomeDialog>()->Initialize(SampleEvent()); }},
    {"ChangeNameDialog", [] { UIManager::OpenDialog<ChangeNameDialog>()->Initialize("Łucja"); }},
    {"LeaderboardDialog", &ShowLeaderboard<12, 15>},
    {"LeaderboardDialog/First", &ShowLeaderboard<1>},
    {"LeaderboardDialog/Last", &ShowLeaderboard<0>},
    {"LeaderboardDialog/FirstTime", &ShowLeaderboard<5, 3, true>},
    {"LeaderboardInfoDialog",
     [] { UIManager::OpenDialog<LeaderboardInfoDialog>()->Initialize(LocalizationFieldKey::leaderboard_title); }},
});

}  // namespace
