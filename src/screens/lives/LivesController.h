#pragma once

#include "backend/wallet/CloudDiamondsManager.h"
#include "engine/scene/Event.h"
#include "engine/scene/Routine.h"
#include "foundation/types/BaseController.h"

class LivesData;
class MoreLivesBaseDialog;

// Keeps the player's lives going, settles them when a level ends, and sells a refill for diamonds.
class LivesController : public BaseController {
public:
    Event<> OnRefillSuccess;
    Event<UseDiamondsCallbackResult> OnRefillFail;

    void Initialize();  // from now on lives come back with time

    bool Refill();  // false when the player can't pay it, and is in the shop now
    void LevelCompleted(bool win);
    static void ShowUsedLiveAnimation(int fromValue);  // a life of so many is lost
    static MoreLivesBaseDialog* OpenLivesDialog();     // how many there are, and how to get more

private:
    static LivesData& Lives();
    static bool IsEmpty();
    static Routine KeepCounting();
    void OnRefillPaid(UseDiamondsCallbackResult result);

    bool initialized_ = false;
    bool isRefillPaid_ = false;  // the wallet hasn't answered yet
};
