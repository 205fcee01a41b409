#pragma once

#include "foundation/types/BaseController.h"

// How far a new player gets on the first evening. The backend keeps the highest step; steps of later levels don't
// count.
class InitialStepController : public BaseController {
public:
    void Init();

    void OnPrivacyPolicyAccept();
    void OnButtonPlay();  // of the home screen
    void OnFlyActivatedByPlayer();

    void OnLevelStart(int level);
    void OnTutorialFinish(int level);
    void OnMakeOwnMove(int level);
    void OnLevelWin(int level);
    void OnLevelCompleteDialogShown(int level);
    void OnLevelMapOpenedAfterLevel(int level);
    void OnLevelMapPlayClick(int level);
    void OnLevelMapPrelevelClick(int level);
};
