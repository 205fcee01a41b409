#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"

class Button;

// Colours the image of its button by a state.
class ButtonIndicator : public Component {
public:
    Color activeColor{0, 1, 0, 1};
    Color inactiveColor;

    bool IsActive() const { return isActive_; }
    void SetIsActive(bool active);
    ::Button& Button() const;

protected:
    void OnWake() override { UpdateColor(); }  // overrides call it

private:
    void UpdateColor() const;

    bool isActive_ = false;
};
