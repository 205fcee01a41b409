#pragma once

#include "screens/tips/UITipsDialog.h"

// The tutorial of the feeding event, which decides when a step's element is shown: it is told of the step, prepares
// what it shows, and then calls ShowTapElement.
class FeedingTipsDialog : public UITipsDialog {
public:
    Event<FeedingTipsDialog&, int> OnMiddleStep;  // with the step's number

    Ref<Button> tapToContinueButton;  // works from the time when the element is shown

    void ShowTapElement(float waitTime);

protected:
    Routine ShowTapElement(UITipsStepData step) override;
    void OnHideBegin() override;

private:
    Routine ShowLater(float waitTime);
    void OnTapToContinue();

    Subscription tap_;
};
