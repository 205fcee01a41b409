#pragma once

#include "engine/scene/Component.h"

class Button;
class SceneObject;
class TextTranslator;

// Plays the next level, whose number it tells; a hard one in another dress.
class LevelsMapPlayButton : public Component {
public:
    Ref<Button> button;
    Ref<TextTranslator> levelNum;
    Ref<SceneObject> hardLevel;  // over the usual look

    void Refresh(bool hard, int level) const;
    void Hit() const;        // a reward has landed on it
    void StarTaken() const;  // the star of the won level leaves it

private:
    void Pulse(float scale, float seconds) const;
};
