#pragma once

#include <optional>

#include "engine/base/Date.h"
#include "engine/scene/Component.h"
#include "foundation/types/GameEventType.h"

class Button;
class IceSculptureView;
class Label;
class SceneObject;
class Slider;

// An event in the panel beside a dialog: how far the player is, and how long it lasts.
class GameEventButtonBase : public Component {
public:
    GameEventType eventType = GameEventType::Undefined;
    Ref<Button> button;

    Date start = Date::Max();  // the earliest stands first

    virtual void OnShowEnd() = 0;  // the panel stands: now the player sees what has changed
};

// One whose bar leads to a gift.
class GameEventProgressButton : public GameEventButtonBase {
public:
    Ref<Slider> slider;
    Ref<Label> textProgress;
    Ref<Label> textTimer;
    float animationDuration = 0.6f;
    Ref<SceneObject> reward;          // the gift at the bar's end, which flies from here
    Ref<IceSculptureView> sculpture;  // may be missing

    struct State {
        int value = 0;
        int max = 1;
        int wins = 0;                  // in all
        std::optional<int> animateTo;  // the value with the level that was just won
        bool hasGift = false;          // which that level has brought
        Date end;
    };
    void Show(const State& state);
    void OnShowEnd() override;

protected:
    void OnFrame() override;

private:
    void ShowValue(float value) const;
    void OnAnimated();

    State state_;
};
