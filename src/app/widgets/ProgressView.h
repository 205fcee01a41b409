#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class Image;
class Label;
class SceneObject;

// One of the two states of the game that a player with two devices can go on with.
class ProgressView : public Component {
public:
    Event<> OnChoice;

    Ref<Image> place;  // where the game has come to
    Ref<Label> level;
    Ref<Label> diamonds;
    Ref<Button> choiceButton;
    Ref<SceneObject> tickEnabled;
    Ref<SceneObject> tickDisabled;

    void Init(int maxDoneLevel, int allDiamonds);
    void SetTick(bool enabled);

protected:
    void OnWake() override;
};
