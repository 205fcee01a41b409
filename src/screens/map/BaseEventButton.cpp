/*
 * Keeps two flags for an event button, the wish to be shown and a block that overrules it. Setting
 * either one reports a real change through OnStateChanged but leaves the object alone; SetActive
 * applies the result without reporting.
 */
#include "screens/map/BaseEventButton.h"

#include "engine/scene/ComponentType.h"

COMPONENT(BaseEventButton, Component).Field("showPriority", &BaseEventButton::showPriority);

Event<BaseEventButton&> BaseEventButton::OnStateChanged;

void BaseEventButton::OnWake() {
    if (!isActive_ || forceDisabled_) SetActive(false);
}

void BaseEventButton::SetIsActive(bool active) { Change(isActive_, active); }
void BaseEventButton::SetForceDisabled(bool disabled) { Change(forceDisabled_, disabled); }

void BaseEventButton::Change(bool& flag, bool value) {
    if (flag == value) return;
    flag = value;
    OnStateChanged(*this);
}

void BaseEventButton::SetActive(bool active) {
    isActive_ = active && !forceDisabled_;
    Object().SetActive(isActive_);
}
