/*
 * Turns the spaces of the label into no-break spaces once, on waking.
 */
#include "views/text/NonBreakingSpacingText.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

void NonBreakingSpacingText::OnWake() {
    auto* label = Get<Label>();
    if (!label) return;
    std::string kept;
    // Going byte by byte is enough: in UTF-8 a space byte never lies inside a longer character.
    for (char symbol : label->text) kept += symbol == ' ' ? std::string("\u00A0") : std::string(1, symbol);
    label->text = kept;
}

COMPONENT(NonBreakingSpacingText, Component);
