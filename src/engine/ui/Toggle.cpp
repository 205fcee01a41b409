/*
 * Switches a toggle and its marks, and turns off the one that was on before in the same group. The
 * group stores no choice: it searches its toggles each time it is asked.
 */
#include "engine/ui/Toggle.h"

#include "engine/scene/ComponentType.h"

void Toggle::SetValue(bool value) {
    if (value == value_) return;
    const auto* group = Object().GetInParents<ToggleGroup>(Search::All);
    // Asked before ShowValue switches that one off, or it couldn't be found any more. Its
    // listeners are told once both show their new state.
    Toggle* before = group && value ? group->Chosen() : nullptr;
    ShowValue(value);
    if (before) before->OnChange.Raise(false);
    OnChange.Raise(value);
}

void Toggle::ShowValue(bool value) {
    const auto* group = Object().GetInParents<ToggleGroup>(Search::All);
    Toggle* before = group && value ? group->Chosen() : nullptr;
    // Passing false makes the inner call look for no other toggle, so this goes one level deep.
    if (before && before != this) before->ShowValue(false);
    value_ = value;
    if (mark) mark->SetActive(value);
    if (offMark) offMark->SetActive(!value);
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (!Usable()) return;
    const auto* group = Object().GetInParents<ToggleGroup>(Search::All);
    if (!value_ || !group || group->mayBeNone) SetValue(!value_);
}

Toggle* ToggleGroup::Chosen() const {
    for (Toggle* toggle : Object().GetAllInChildren<Toggle>(Search::All))
        if (toggle->Value()) return toggle;
    return nullptr;
}

COMPONENT(Toggle, Control)
    .Field("mark", &Toggle::mark)
    .Field("offMark", &Toggle::offMark)
    .Field("value", &Toggle::ShowValue);

COMPONENT(ToggleGroup, Component).Field("mayBeNone", &ToggleGroup::mayBeNone);
