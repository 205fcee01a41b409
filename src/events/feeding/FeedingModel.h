#pragma once

#include "foundation/saved/LocalSaveObject.h"

// How far the player is with feeding the lark.
struct FeedingModel {
    int foodPartsCount = 3;  // apples for a feeding
    int feedingsCount = 5;   // feedings for a reward

    LocalSaveDateTime nextFoodPartReady{"Feeding.NextFoodPartReady", Date::Min()};  // by the device's own clock
    LocalSaveInt collectedFoodPart{"Feeding.CollectedFoodPart", 0};                 // for this feeding
    LocalSaveInt feedingNumber{"Feeding.FeedingNumber", 0};                         // done for the next reward
    LocalSaveBool tutorialPassed{"Feeding.TutorialPassed", false};                  // or at least begun
    LocalSaveInt rewardNumber{"Feeding.RewardNumber", 0};                           // the next one in the settings
    LocalSaveInt allCollectedFoodPart{"Feeding.AllCollectedFoodPart", 0};
    LocalSaveBool notificationSeen{"Feeding.NotificationSeen", false};  // the player knows that an apple is ready

    void ClearProgress();
};
