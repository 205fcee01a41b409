/*
 * Turns a press into a swipe, a click or nothing. OnPointerDown remembers the pointer and where it
 * started; OnFrame measures it while it is down, so a swipe is told before the finger lifts, and
 * OnPointerUp measures a last time and may also find a click. isLocked_ is set when the gesture
 * has been told or is over, and only a new press clears it.
 */
#include "app/SwipeListener.h"

#include <algorithm>

#include "board/config/LocConfig.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Scene.h"

namespace {

constexpr double kDoubleClickDelay = 1.2;

bool IsLost(int pointer) {
    return std::ranges::any_of(Input::Pointers(),
                               [pointer](const auto& one) { return one.id == pointer && one.isLost; });
}

}  // namespace

Event<> SwipeListener::FieldActionEvent;

float SwipeListener::SwipeDistance() { return LocConfig::kCellSize / 5; }
float SwipeListener::ClickDistance() { return LocConfig::kCellSize / 8; }

void SwipeListener::OnPointerDown(const PointerEvent& event) {
    isLocked_ = false;
    Scene::Resume(*this);
    pointer_ = event.id;
    startTouchPosition_ = event.world;
    FieldActionEvent();
}

void SwipeListener::OnFrame() {
    if (isLocked_) return Component::OnFrame();
    for (const PointerState& pointer : Input::Pointers())
        if (pointer.id == pointer_) Evaluate(Camera::Main()->ScreenToWorld(pointer.position), false);
}

void SwipeListener::OnPointerUp(const PointerEvent& event) {
    // A pointer that the input has lost wasn't let go by the player, so it ends without a click or
    // a swipe.
    if (!isLocked_ && !IsLost(event.id)) Evaluate(event.world, true);
    isLocked_ = true;
}

void SwipeListener::OnDisable() {
    isLocked_ = true;
    // The gap to the next click becomes infinite, so that one is a plain click.
    lastClickTime_ = kNever;
}

void SwipeListener::Evaluate(Vec3 touch, bool isFinal) {
    Vec3 delta = touch - startTouchPosition_;
    // Between an eighth and a fifth of a cell the gesture is neither: let go there, it raises no
    // event.
    if (delta.Length() > SwipeDistance()) {
        isLocked_ = true;
        SwipeEvent(delta);
    } else if (isFinal && delta.Length() < ClickDistance()) {
        isLocked_ = true;
        Click();
    }
}

void SwipeListener::Click() {
    double now = Clock::RealTime();
    bool isDouble = now - lastClickTime_ < kDoubleClickDelay;
    // Kept after a double click too, so three quick clicks give one click and two double clicks.
    lastClickTime_ = now;
    if (isDouble)
        DoubleClickEvent();
    else
        ClickEvent();
}

COMPONENT(SwipeListener, Component);
