#pragma once

#include "data/config/RateUsData.h"
#include "foundation/saved/LocalSaveObject.h"
#include "foundation/types/BaseController.h"
#include "views/dialogs/RateUsDialogs.h"

// Asks the player to rate the game when certain levels are reached, until the player has gone to the store.
class RateUsController : public BaseController {
public:
    void Init();  // by the last configuration
    void ReadConfig();
    void Initialize(const RateUsData& data);
    void CheckRateUs();  // the map shows the question when it comes to it
    RateUsDialog* ShowRateUsDialog();
    void ForceRate();
    static void ContactSupport();

private:
    bool IsDue(int level) const;
    void OnRate(int button);

    RateUsData data_;
    Subscriptions progress_;
    Ref<RateUsDialog> rateUsDialog_;
    LocalSaveBool rated_{"RateUs.Rated", false};
    LocalSaveInt rateShowedLevel_{"RateUs.RateShowedLevel", 0};
};
