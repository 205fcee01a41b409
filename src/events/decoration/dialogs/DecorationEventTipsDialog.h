#pragma once

#include "screens/tips/UITipsDialog.h"

// The tutorials of the event's location. What the master says stands above it, so offsets of texts go up, not aside.
class DecorationEventTipsDialog : public UITipsDialog {
protected:
    void Arrange(const UITipsStepData& step) const override;
};
