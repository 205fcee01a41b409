/*
 * Makes controls give way when pressed. The pointer events go through Feel, which enters a control
 * in a shared list; StepFeel moves the spring of each one listed and drops it once it rests, is
 * off or is destroyed. Tint, Warp and State turn the spring's place into what is seen.
 */
#include "engine/ui/Control.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace {

constexpr float kSpringStiffness = 1500;
constexpr float kSpringDamping = 38;      // lets it swing past its rest once, just so that one feels it
constexpr float kSpringStep = 1 / 240.f;  // small enough for the spring to stay calm
constexpr float kShortestPress = 0.07f;
constexpr float kPressedShade = 0.08f;
constexpr float kPressedDepth = 0.04f;  // of its height
constexpr Color kPaled{1, 1, 1, 0.75f};

std::vector<Ref<Control>> springingControls;

}  // namespace

bool Control::Usable() const { return On() && interactable && CanvasGroup::Interactable(Object()); }

void Control::OnPointerDown(const PointerEvent&) {
    if (!Usable()) return;
    held_ = true;
    Feel(true);
}

// Doesn't ask Usable, so a control that was switched off while held is let go as well.
void Control::OnPointerUp(const PointerEvent&) {
    held_ = false;
    Feel(false);
}

void Control::OnPointerEnter(const PointerEvent&) {
    if (held_) Feel(true);
}

void Control::OnPointerLeave(const PointerEvent&) { Feel(false); }

void Control::OnDisable() {
    // springing_ stays as it is, because the control is still in the list; StepFeel clears both
    // together.
    pressed_ = held_ = false;
    spring_ = {};
}

void Control::Feel(bool pressed) {
    if (pressed_ == pressed) return;
    pressed_ = pressed;
    if (pressed) spring_.shown = 0;
    // Keeps a control from being listed twice, which would move its spring twice in a frame.
    if (springing_) return;
    springing_ = true;
    springingControls.emplace_back(this);
}

bool Control::Spring::Step(bool pressed, float seconds) {
    // Catches up at most 0.1 seconds, about 24 steps, after a long frame.
    for (float left = std::min(seconds, 0.1f); left > 0; left -= kSpringStep) {
        // A tap of 0.02 seconds still pulls towards 1 until 0.07 have passed.
        float target = pressed || shown < kShortestPress ? 1.f : 0.f;
        speed += ((target - place) * kSpringStiffness - speed * kSpringDamping) * kSpringStep;
        place += speed * kSpringStep;
        shown += kSpringStep;
    }
    // The speed counts, too, since the spring also passes 0 in full swing.
    bool atRest = !pressed && shown >= kShortestPress && std::abs(place) < 0.005f && std::abs(speed) < 0.05f;
    if (atRest) place = speed = 0;
    return !atRest;
}

void Control::StepFeel() {
    std::erase_if(springingControls, [](const Ref<Control>& control) {
        if (!control) return true;
        if (control->On() && control->spring_.Step(control->pressed_, Clock::RealDelta())) return false;
        control->springing_ = false;
        return true;
    });
}

Color Control::Tint() const {
    // Clamped, because a spring swinging below 0 would make the control brighter than its own
    // colours.
    float light = give > 0 ? 1 - kPressedShade * Clamp01(spring_.place) : 1;
    Color tint{light, light, light, 1};
    return interactable ? tint : tint * kPaled;
}

void Control::Warp(Matrix& world) const {
    if (spring_.place == 0 || give == 0) return;
    float scale = 1 - give * spring_.place;
    Rect area = Place().LocalRect();
    Vec3 center = Place().ToWorld(Vec3(area.Center()));
    // With a height of 100 and the spring at 1, it sinks by 4 of its own units; a give of 0.07
    // also shrinks it to 0.93 around its centre.
    Vec3 down = Place().World().yAxis * (area.height * kPressedDepth * spring_.place);
    world.origin = center - down + (world.origin - center) * scale;
    world.xAxis *= scale;
    world.yAxis *= scale;
}

ControlState Control::State() const {
    if (!interactable) return ControlState::Off;
    return give > 0 && spring_.place > 0.3f ? ControlState::Pressed : ControlState::Free;
}

COMPONENT(Control, Component).Field("interactable", &Control::interactable).Field("give", &Control::give);
