#pragma once

#include "backend/CloudDiamondsManager.h"
#include "engine/scene/Event.h"
#include "engine/scene/Routine.h"
#include "foundation/types/BaseController.h"

class InfoDialog;
class LivesData;

// Keeps the player's lives going, settles them when a level ends, and sells a refill for diamonds.
class LivesController : public BaseController {
public:
    Event<> OnRefillSuccess;
    Event<UseDiamondsCallbackResult> OnRefillFail;

    void Initialize();  // from now on lives come back with time

    bool Refill();  // false when the player can't pay it
    void LevelCompleted(bool win);
    static void ShowUsedLiveAnimation(int fromValue);  // a life of so many is lost
    static InfoDialog* OpenLivesDialog();              // tells the player that none is left

private:
    static LivesData& Lives();
    static bool IsEmpty();
    static Routine KeepCounting();
    void OnRefillPaid(UseDiamondsCallbackResult result);

    bool initialized_ = false;
};
