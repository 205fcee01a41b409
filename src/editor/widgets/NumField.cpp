/*
 * Holds a number that buttons or other code can change. Every change passes through SetValue,
 * which refreshes the label and the buttons and then tells the listeners. The limits apply to the
 * steps of the buttons, not to SetValue.
 */
#include "editor/widgets/NumField.h"

#include <utility>

#include "app/widgets/AutoButton.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(NumField, Component)
    .Needs("incrementButton", &NumField::incrementButton)
    .Needs("decrementButton", &NumField::decrementButton)
    .Field("valueText", &NumField::valueText)
    .Field("automodeActive", &NumField::automodeActive)
    .Field("maxValue", &NumField::SetMaxValue)
    .Field("incrementActive", &NumField::SetIncrementActive)
    .Field("decrementActive", &NumField::SetDecrementActive);

void NumField::OnWake() {
    auto bind = [this](Button& button, std::function<void()> step) {
        auto& held = button.Object().Add<AutoButton>();
        // Read once on waking; a later change of automodeActive doesn't reach the buttons.
        held.automodeActive = automodeActive;
        held.OnClick.Add(this, std::move(step));
    };
    bind(*decrementButton, [this] { DecrementValue(); });
    bind(*incrementButton, [this] { IncrementValue(); });
    UpdateButtons();
}

void NumField::SetValue(int value) {
    // Written before the comparison, so that setting 0 on a new field, which already holds 0,
    // still fills the label.
    if (valueText) valueText->text = std::to_string(value);
    // An unchanged number raises no event, which also ends the loop when a listener sets the same
    // value again.
    if (value == intValue_) return;
    intValue_ = value;
    UpdateButtons();
    OnValueChange(*this);
}

// With a maximum of 3, 2 can go up and 3 can't; a value of 5 set from outside can only go down.
bool NumField::CanIncrement() const { return maxValue_ == kNoMaximum || intValue_ < maxValue_; }

void NumField::IncrementValue() {
    if (CanIncrement()) SetValue(intValue_ + 1);
}

void NumField::DecrementValue() {
    if (intValue_ > 0) SetValue(intValue_ - 1);
}

// Leaves the number as it is, even above the new maximum; only the increment button is affected.
void NumField::SetMaxValue(int value) {
    maxValue_ = value;
    UpdateButtons();
}

void NumField::SetIncrementActive(bool active) {
    incrementActive_ = active;
    UpdateButtons();
}

void NumField::SetDecrementActive(bool active) {
    decrementActive_ = active;
    UpdateButtons();
}

void NumField::UpdateButtons() const {
    auto show = [](const Ref<Button>& button, bool active, bool usable) {
        // The setters may run before a button is assigned; OnWake updates the buttons again.
        if (!button) return;
        button->Object().SetActive(active);
        button->interactable = usable;
    };
    show(incrementButton, incrementActive_, CanIncrement());
    show(decrementButton, decrementActive_, intValue_ > 0);
}
