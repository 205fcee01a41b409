/*
 * Changes the text of a switch.
 */
#include "debug/panel/InfoButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(InfoButton, ButtonIndicator).Field("label", &InfoButton::label);

void InfoButton::SetLabel(const std::string& text) {
    // The label is optional, and without one the text is dropped.
    if (label) label->text = text;
}
