#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "foundation/types/BoosterType.h"

class Button;
class Label;

// How many of a booster the player has, beside the daily bonus. More can be bought when none is left.
class SDBBoosterItem : public Component {
public:
    ::BoosterType boosterType{};
    Ref<SceneObject> controlsContainer;  // not for a booster that is still locked
    Ref<Button> addButton;
    Ref<Label> countText;

protected:
    void OnEnable() override;
    void OnDisable() override { whileOn_.End(); }

private:
    void UpdateView(int count) const;

    Subscriptions whileOn_;
};
