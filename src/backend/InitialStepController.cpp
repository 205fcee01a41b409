/*
 * Turns moments of the first levels into numbered steps and hands each to
 * VellCloudMain::TryIncrementInitStep, which ignores a step that isn't above the highest so far.
 * The handlers therefore keep no state and may be called again for a replayed level.
 */
#include "backend/InitialStepController.h"

#include <initializer_list>

#include "app/AppPart.h"
#include "backend/VellCloudMain.h"

APP_PART(InitialStepController);

namespace {

// The numbers are the backend's.
constexpr int PRIVACY_POLICY_ACCEPT = 100;
constexpr int PLAYER_ID_RECEIVED = 110;
constexpr int BUTTON_PLAY_CLICK = 120;
constexpr int PLAYER_FLY_ACTIVATED = 401;

void Reach(int step) { VellCloudHelper::Cloud().TryIncrementInitStep(step); }

struct LevelStep {
    int level;
    int step;
};

// A level without an entry reports nothing: OnLevelWin(2) reaches 330, OnLevelWin(3) reaches none.
void ReachIn(int level, std::initializer_list<LevelStep> steps) {
    for (const LevelStep& one : steps)
        if (one.level == level) Reach(one.step);
}

}  // namespace

void InitialStepController::Init() {
    // Step 110 comes only through this subscription, so Init has to run before the player is
    // created.
    VellCloudHelper::Cloud().NewPlayerCreated.Add(this, [] { Reach(PLAYER_ID_RECEIVED); });
}

void InitialStepController::OnPrivacyPolicyAccept() { Reach(PRIVACY_POLICY_ACCEPT); }
void InitialStepController::OnButtonPlay() { Reach(BUTTON_PLAY_CLICK); }
void InitialStepController::OnFlyActivatedByPlayer() { Reach(PLAYER_FLY_ACTIVATED); }

void InitialStepController::OnLevelStart(int level) {
    ReachIn(level, {{1, 200}, {2, 300}, {3, 400}, {4, 410}, {5, 420}, {6, 430}});
}
void InitialStepController::OnTutorialFinish(int level) { ReachIn(level, {{1, 210}, {2, 310}}); }
void InitialStepController::OnMakeOwnMove(int level) { ReachIn(level, {{1, 220}, {2, 320}}); }
void InitialStepController::OnLevelWin(int level) { ReachIn(level, {{1, 230}, {2, 330}}); }
void InitialStepController::OnLevelCompleteDialogShown(int level) { ReachIn(level, {{1, 240}, {2, 340}}); }
void InitialStepController::OnLevelMapOpenedAfterLevel(int level) { ReachIn(level, {{1, 245}, {2, 345}, {3, 403}}); }
// Here the level is the one about to be played. Level 2 gives 250, which lies between 245, the map
// after level 1, and 300, the start of level 2.
void InitialStepController::OnLevelMapPlayClick(int level) { ReachIn(level, {{2, 250}, {3, 350}, {4, 406}}); }
void InitialStepController::OnLevelMapPrelevelClick(int level) { ReachIn(level, {{2, 255}, {3, 355}, {4, 408}}); }
