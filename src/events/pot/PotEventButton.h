#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "events/pot/GoldenPotGameEventProgress.h"

class Button;
class GoldenPotDialogAnimations;
class GoldenPotGameEvent;
class Label;

// The golden pot among the offers of the map. Its object is off while there is no pot.
class PotEventButton : public Component {
public:
    Ref<Button> button;
    Ref<GoldenPotDialogAnimations> pot;
    Ref<Label> currentValueText;
    Ref<SceneObject> activeState;  // it can be bought
    Ref<SceneObject> timerGo;
    Ref<Label> timerText;
    Ref<SceneObject> potVfx;  // the last level found it full

protected:
    void OnWake() override;
    void OnStart() override;
    void OnFrame() override { CheckTimer(); }

private:
    static GoldenPotGameEvent* GameEvent();
    void Follow();
    void RefreshState();
    void CheckTimer() const;
    Routine AnimateAfterLoadingComplete();

    Subscriptions pot_;
};
