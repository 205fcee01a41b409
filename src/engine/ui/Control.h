#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"

// Something that is used by touch: buttons, toggles, sliders ... Everything seen on it gives way under the finger and
// springs back, and pales while it isn't interactable; its own place and colours stay as they are.
class Control : public Component, public PointerListener, public GraphicStyle {
public:
    bool interactable = true;
    float give = 0.07f;  // how much smaller it gets when pressed; 0: it shows nothing of that

    bool Usable() const;  // on, interactable, and so are all canvas groups above
    bool Pressed() const { return pressed_; }

    unsigned ListensTo() const override { return Press | Hover | Select; }
    // Overrides call these, too.
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerLeave(const PointerEvent& event) override;

    Color Tint() const override;
    void Warp(Matrix& world) const override;
    ControlState State() const override;

protected:
    void OnDisable() override;

private:
    // A spring that follows the finger: 0 is free, 1 pressed. What it shows is seen even of the quickest tap.
    struct Spring {
        float place = 0;
        float speed = 0;
        float shown = 0;                         // seconds since it was pressed
        bool Step(bool pressed, float seconds);  // false: at rest
    };
    void Feel(bool pressed);
    static void StepFeel();
    friend class Canvas;

    bool pressed_ = false;
    bool held_ = false;  // pressed, perhaps with the finger slid off it
    bool springing_ = false;
    Spring spring_;
};
