#pragma once

#include "engine/draw/Picture.h"
#include "engine/scene/Component.h"

// A button with a picture for on and one for off, which change places at each click. No template has it yet: a Toggle
// does that.
class SpriteSwitcher : public Component {
public:
    PicturePtr onSprite;
    PicturePtr offSprite;

    void On() { isOn_ = true; }  // both are seen after ChangeSprite
    void Off() { isOn_ = false; }
    void ChangeSprite();

protected:
    void OnWake() override;

private:
    bool isOn_ = true;
};
