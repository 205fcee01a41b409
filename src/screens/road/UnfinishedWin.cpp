/*
 * Keeps a win in the store while its level still plays out. Remember writes the level, the score
 * and what the player has at stake as JSON under one key, Forget deletes it, and TakeUp applies
 * what it finds. TakeUp deletes the note before applying it, so a second call finds nothing.
 */
#include "screens/road/UnfinishedWin.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/lights/XmasLightsController.h"
#include "events/winstreak/WinStreakRunner.h"
#include "screens/road/LocationsController.h"

namespace {

constexpr const char* kKey = "Data.UnfinishedWin";

struct Note {
    int level = 0;
    int score = 0;
    bool hasLentLife = false;  // which the player gets back
    int lights = 0;            // festive ones with which it began, and which come back, too
    int streak = 0;            // with this level; 0 when it doesn't count for one

    static void Fields(auto& field, auto& data) {
        field("level", data.level);
        field("score", data.score);
        field("hasLentLife", data.hasLentLife);
        field("lights", data.lights);
        field("streak", data.streak);
    }
};

}  // namespace

void UnfinishedWin::Remember(const LocationData& level, int score) {
    // Other levels leave no note, so TakeUp can count the number as progress on the map without
    // asking again.
    if (!LocationsController::IsOnMap(level)) return;
    const LivesData& lives = *App::Models().user->lives;
    bool hasLentLife = lives.UsedLivesForLocation() > 0 && !lives.WasBonusLife();
    int lights = App::Controllers().xmasLightsController->willFailWins;
    const auto& streak = LiveEvents::Get<WinStreakRunner>();
    // The streak as it will be with this win: 4 before the level is noted as 5.
    int wins = streak.IsLevelPlayed() ? streak.winStreakModel.streakValue.Value() + 1 : 0;
    Store::Set(kKey, WriteJson(Note{level.Number(), score, hasLentLife, lights, wins}));
    Store::FlushSoon();
}

// The store writes this together with the result that replaces it.
void UnfinishedWin::Forget() { Store::Delete(kKey); }

void UnfinishedWin::TakeUp() {
    Note note;
    if (!Store::Has(kKey) || !ReadJson(Store::GetText(kKey), note)) return;
    Forget();
    Log::Info("Level {} was won when the game broke off", note.level);
    LocalSaveData& save = App::SaveData();
    // Has to come before CountAsDone, which raises maxDoneLevel and would make this false. A
    // replay leaves the lights as they are.
    if (save.maxDoneLevel.Value() < note.level) {
        XmasLightsController& lights = *App::Controllers().xmasLightsController;
        lights.willFailWins = note.lights;
        lights.LevelCompleted(true);
    }
    LocationsController::CountAsDone(note.level);
    if (note.hasLentLife) App::Models().user->lives->AddLive();
    App::GameEventsManager()->CountUnfinishedWin();
    // The noted value already includes this win, so it is set and not increased.
    if (note.streak > 0) LiveEvents::Get<WinStreakRunner>().winStreakModel.streakValue.SetValue(note.streak);
    save.ClearLosesCount(note.level);
    save.SetScoreCount(note.level, note.score);
}
