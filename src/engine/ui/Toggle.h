#pragma once

#include "engine/scene/Event.h"
#include "engine/ui/Control.h"

// On or off, changed by a tap.
class Toggle : public Control {
public:
    Event<bool> OnChange;
    Ref<SceneObject> mark;     // shown while it is on
    Ref<SceneObject> offMark;  // and while it is off

    bool Value() const { return value_; }
    void SetValue(bool value);   // raises OnChange when it differs
    void ShowValue(bool value);  // raises nothing

    unsigned ListensTo() const override { return Control::ListensTo() | Click; }
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnWake() override { ShowValue(value_); }

private:
    bool value_ = false;
};

// Of all toggles below it, at most one is on.
class ToggleGroup : public Component {
public:
    bool mayBeNone = false;  // a tap on the one that is on switches it off

    Toggle* Chosen() const;
};
