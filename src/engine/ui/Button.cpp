/*
 * Turns a click on a usable button into its event and then the template's calls.
 */
#include "engine/ui/Button.h"

#include "engine/scene/ComponentType.h"

void Button::Click() {
    if (!Usable()) return;
    // Copied first, because a handler of OnClick may change the list or destroy the button.
    auto calls = clickCalls;
    OnClick.Raise();
    for (const MethodCall& call : calls) call.Run();
}

void Button::OnPointerClick(const PointerEvent&) { Click(); }

COMPONENT(Button, Control).Field("click", &Button::clickCalls).Method("Click", &Button::Click);
