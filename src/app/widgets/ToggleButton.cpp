/*
 * Switches two objects oppositely, and finds the button on its own object for whoever listens to
 * it.
 */
#include "app/widgets/ToggleButton.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

// The method's name hides the class in here, hence the leading colons.
Button* ToggleButton::Button() const { return Get<::Button>(); }

void ToggleButton::SetState(bool enabled) {
    if (on) on->SetActive(enabled);
    if (off) off->SetActive(!enabled);
}

COMPONENT(ToggleButton, Component).Field("on", &ToggleButton::on).Field("off", &ToggleButton::off);
