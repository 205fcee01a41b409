/*
 * Turns a held press into repeated clicks. A press on a usable button, or on an object without
 * one, arms it; OnFrame then counts the time, and LetGo resets everything on release or disabling.
 */
#include "app/widgets/AutoButton.h"

#include <algorithm>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(AutoButton, Component).Field("automodeActive", &AutoButton::automodeActive);

void AutoButton::OnPointerDown(const PointerEvent&) {
    const auto* button = Get<Button>();
    pressed_ = !button || button->Usable();
}

void AutoButton::OnPointerUp(const PointerEvent&) {
    // Has to be read before LetGo clears both flags.
    bool isClick = pressed_ && !autoClickDispatched_;
    LetGo();
    if (isClick) OnClick();
}

void AutoButton::LetGo() {
    pressed_ = autoClickDispatched_ = false;
    pressedTime_ = 0;
    currentInvokeTime_ = ONE_INVOKE_MAX_TIME;
}

void AutoButton::OnFrame() {
    if (!automodeActive || !pressed_) return;
    if (pressedTime_ < currentInvokeTime_) {
        pressedTime_ += Clock::Delta();
        return;
    }
    pressedTime_ = 0;
    // The pauses run 0.5, 0.4, 0.3, 0.2, 0.1 and then stay at 0.01 seconds.
    currentInvokeTime_ = std::max(currentInvokeTime_ - ONE_INVOKE_STEP_TIME, ONE_INVOKE_MIN_TIME);
    autoClickDispatched_ = true;
    OnClick();
}
