#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "engine/ui/Pointer.h"

// Lets a button repeat its click while it is held, ever faster. It has a click event of its own.
class AutoButton : public Component, public PointerListener {
public:
    static constexpr float ONE_INVOKE_STEP_TIME = 0.1f;  // by which each pause is shorter than the one before
    static constexpr float ONE_INVOKE_MAX_TIME = 0.5f;
    static constexpr float ONE_INVOKE_MIN_TIME = 0.01f;

    Event<> OnClick;  // when it is let go, unless it has repeated itself
    bool automodeActive = false;

    unsigned ListensTo() const override { return Press; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    void OnFrame() override;
    void OnDisable() override { LetGo(); }

private:
    void LetGo();

    bool pressed_ = false;
    bool autoClickDispatched_ = false;
    float pressedTime_ = 0;
    float currentInvokeTime_ = ONE_INVOKE_MAX_TIME;
};
