/*
 * Lets the base class arrange the step, then places the text container at x 0 with the step's
 * textOffset as its height.
 */
#include "events/decoration/dialogs/DecorationEventTipsDialog.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"

COMPONENT(DecorationEventTipsDialog, UITipsDialog);

void DecorationEventTipsDialog::Arrange(const UITipsStepData& step) const {
    UITipsDialog::Arrange(step);
    textContainer->Place().SetAnchoredPosition({0, step.textOffset});
}
