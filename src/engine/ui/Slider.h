#pragma once

#include "engine/scene/Event.h"
#include "engine/ui/Control.h"

class Image;

// A bar that is filled up to its value. With a knob the player sets it, without one it shows progress.
class Slider : public Control {
public:
    Slider() { give = 0; }

    Event<float> OnChange;
    Ref<Image> bar;         // gets its fill from the left, unless its kind says otherwise
    Ref<SceneObject> knob;  // travels through the rectangle of its parent
    bool whole = false;     // only whole numbers

    float Min() const { return min_; }
    float Max() const { return max_; }
    float Value() const;
    float Share() const;  // of the way from the least to the greatest value
    void SetMin(float min);
    void SetMax(float max);
    void SetValue(float value);   // raises OnChange when it differs
    void ShowValue(float value);  // raises nothing

    unsigned ListensTo() const override { return knob ? Control::ListensTo() | Drag : 0u; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

protected:
    void OnWake() override { ShowValue(value_); }

private:
    void Follow(const PointerEvent& event);

    float min_ = 0;
    float max_ = 1;
    float value_ = 0;  // as it was set; the bounds may come later
};
