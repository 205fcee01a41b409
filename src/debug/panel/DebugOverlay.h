#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class Label;

// The small button that stands in a corner all the time and tells how many errors there were. A new one opens the panel
// on its console.
class DebugOverlay : public Component {
public:
    Ref<Button> button;
    Ref<SceneObject> bugPanel;  // seen once there are errors; then the button leads to the console
    Ref<Label> label;

protected:
    void OnEnable() override;
    void OnDisable() override { whileOn_.End(); }

private:
    void OnButtonClick();
    void ShowConsole();
    void UpdateCount();
    void ShowErrors();

    Subscriptions whileOn_;
    bool isOpening_ = false;
};
