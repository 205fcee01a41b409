#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

class Graphic;

// Darkens what lies on a button, but for its texts, while it is pressed; pictures can also change their size. What
// comes after this was switched on keeps its looks. No template has it yet: a button shows the picture that its own
// names for that.
class ButtonContentFader : public Component, public PointerListener {
public:
    static constexpr Color COLOR_DEFAULT{125 / 255.f, 125 / 255.f, 125 / 255.f, 1};

    Ref<SceneObject> overrideParent;  // of the content, in place of the button
    Color fadeColor = COLOR_DEFAULT;
    float imageScale = 1;

    unsigned ListensTo() const override { return Press | Hover; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerLeave(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Look {
        Ref<Graphic> graphic;
        Color color;
        Vec3 scale;
    };
    void Fade();
    void Restore();

    std::vector<Look> original_;
    bool isPressed_ = false;
    bool wasDown_ = false;  // and the finger may come back to it
};
