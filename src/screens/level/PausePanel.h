#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class AnimationCallback;
class Button;

// Opens over the dimmed board: go on, or leave the level. The next touch of the board closes it, and counts.
class PausePanel : public Component {
public:
    Ref<Button> closeButton;
    Ref<Button> homeButton;
    Ref<AnimationCallback> animationCallback;

    bool IsShowed() const { return isShowed_; }
    void Show();
    void Hide();
    void Toggle();
    void Quit();

protected:
    void OnEnable() override;
    void OnDisable() override { subscriptions_.End(); }

private:
    bool isShowed_ = false;
    bool isHiding_ = false;
    Subscriptions subscriptions_;
};
