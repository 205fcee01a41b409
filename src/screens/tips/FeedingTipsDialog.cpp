/*
 * Splits the showing of a step in two. One ShowTapElement waits a frame and raises OnMiddleStep;
 * the other, called with a wait, runs the base routine and then listens to the tap, which leads to
 * the next step.
 */
#include "screens/tips/FeedingTipsDialog.h"

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(FeedingTipsDialog, UITipsDialog).Needs("tapToContinueButton", &FeedingTipsDialog::tapToContinueButton);

Routine FeedingTipsDialog::ShowTapElement(UITipsStepData) {
    co_yield NextFrame{};
    OnMiddleStep(*this, currentStep_);
}

void FeedingTipsDialog::ShowTapElement(float waitTime) {
    if (!IsClosing()) Start(ShowLater(waitTime));
}

// A step that goes on by itself stops this before the tap is listened to.
Routine FeedingTipsDialog::ShowLater(float waitTime) {
    co_yield RealSeconds{waitTime};
    UITipsStepData step = CurrentStep();
    co_yield UITipsDialog::ShowTapElement(step);
    Log::Info("Step {} of the feeding tutorial, tap to continue: {}", currentStep_, step.canTapToContinue);
    if (step.canTapToContinue) tap_ = tapToContinueButton->OnClick.Add(this, [this] { OnTapToContinue(); });
}

void FeedingTipsDialog::OnTapToContinue() {
    Log::Info("OnTapToContinue");
    // Ended first, so that one tap can't lead on twice; a later step subscribes anew.
    tap_.End();
    UpdateNextStep();
}

void FeedingTipsDialog::OnHideBegin() {
    tap_.End();
    UITipsDialog::OnHideBegin();
}
