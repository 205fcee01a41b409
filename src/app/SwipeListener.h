#pragma once

#include <limits>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "engine/ui/Pointer.h"

// Tells what the pointer does that went down on its object: a swipe, as soon as it has gone far enough, or a click when
// it has hardly moved by the time it goes up. One gesture is one of them at most.
class SwipeListener : public Component, public PointerListener {
public:
    static Event<> FieldActionEvent;  // the pointer went down on any listener

    Event<Vec3> SwipeEvent;  // how far it has come, in the world
    Event<> ClickEvent;
    Event<> DoubleClickEvent;  // in place of a click soon after the one before

    static float SwipeDistance();
    static float ClickDistance();

    unsigned ListensTo() const override { return Press; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    void OnFrame() override;
    void OnDisable() override;  // forgets the last click, and a finger that is still down

private:
    static constexpr double kNever = -std::numeric_limits<double>::infinity();

    void Evaluate(Vec3 touch, bool isFinal);
    void Click();

    Vec3 startTouchPosition_;
    int pointer_ = 0;
    bool isLocked_ = true;
    double lastClickTime_ = kNever;
};
