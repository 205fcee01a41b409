/*
 * Puts the saved progress back to its first values, with the next apple ready at once.
 */
#include "events/feeding/FeedingModel.h"

void FeedingModel::ClearProgress() {
    nextFoodPartReady.SetValue(Date::Min());
    for (LocalSaveInt* number : {&collectedFoodPart, &feedingNumber, &rewardNumber, &allCollectedFoodPart})
        number->SetValue(0);
    for (LocalSaveBool* flag : {&tutorialPassed, &notificationSeen}) flag->SetValue(false);
}
