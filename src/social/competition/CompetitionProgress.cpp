/*
 * Keeps the player's progress as one JSON text in the Store, and moves the multiplier down a step
 * after a lost level or back to the top after a won one.
 */
#include "social/competition/CompetitionProgress.h"

#include <algorithm>

#include "backend/VellCloudMain.h"
#include "engine/base/Json.h"
#include "engine/base/Store.h"

namespace {

constexpr const char* kKey = "Data.Competition";

}  // namespace

CompetitionProgress CompetitionProgress::New() {
    CompetitionProgress progress;
    progress.league = VellCloudHelper::Cloud().competitionLeague;
    return progress;
}

CompetitionProgress CompetitionProgress::Load() {
    CompetitionProgress progress;
    std::string text = Store::GetText(kKey);
    return !text.empty() && ReadJson(text, progress) ? progress : New();
}

void CompetitionProgress::Save() const { Store::SetText(kKey, WriteJson(*this)); }
void CompetitionProgress::Clear() { Store::Delete(kKey); }

// 30 gives 10, 10 gives 1, and 1 stays 1; a value that isn't in MULTIPLIERS, such as 5, gives 30.
int CompetitionProgress::DowngradedMult() const {
    auto now = std::ranges::find(MULTIPLIERS, multiplier);
    if (now == MULTIPLIERS.end()) return MULTIPLIERS.front();
    return now + 1 == MULTIPLIERS.end() ? *now : *(now + 1);
}

void CompetitionProgress::EndLevel(bool isWon, int points) {
    lastPlayedExitSuccess = true;
    // Cleared whether won or lost, so that TakeUpLevel can't count the same points a second time.
    wonPoints = -1;
    if (!isWon) return DowngradeMult();
    multiplier = MULTIPLIERS.front();
    collected += points;
}
