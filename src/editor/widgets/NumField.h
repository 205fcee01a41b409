#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class Label;

// A whole number with two buttons, of which one takes 1 away, down to 0, and the other adds 1.
class NumField : public Component {
public:
    static constexpr int kNoMaximum = -1;

    Event<NumField&> OnValueChange;
    Ref<Button> incrementButton;
    Ref<Button> decrementButton;
    Ref<Label> valueText;         // missing where an InputNumField shows the number
    bool automodeActive = false;  // a button that is held goes on

    int Value() const { return intValue_; }
    void SetValue(int value);  // whatever the bounds of the buttons are
    void IncrementValue();
    void DecrementValue();

    int MaxValue() const { return maxValue_; }  // for the button alone
    void SetMaxValue(int value);

    bool IncrementActive() const { return incrementActive_; }
    void SetIncrementActive(bool active);
    bool DecrementActive() const { return decrementActive_; }
    void SetDecrementActive(bool active);

protected:
    void OnWake() override;

private:
    bool CanIncrement() const;
    void UpdateButtons() const;

    int intValue_ = 0;
    int maxValue_ = kNoMaximum;
    bool incrementActive_ = true;
    bool decrementActive_ = true;
};
