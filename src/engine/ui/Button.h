#pragma once

#include <vector>

#include "engine/scene/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/MethodCall.h"

class Button : public Control {
public:
    Event<> OnClick;
    std::vector<MethodCall> clickCalls;  // set by the template: <Button click="..:OnClose"/>

    void Click();  // as the player does; nothing while it isn't usable

    unsigned ListensTo() const override { return Control::ListensTo() | PointerListener::Click; }
    void OnPointerClick(const PointerEvent& event) override;
};
