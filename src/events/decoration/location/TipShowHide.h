#pragma once

#include "engine/scene/SceneObject.h"

class Button;

// A small bubble that a tap on its button shows, and another one hides. It goes by itself, too, and when another one
// comes.
class TipShowHide : public Component {
public:
    float autoHideDuration = 3;  // seconds
    float duration = 0.5f;       // of its coming and going
    Ref<Button> btn;
    Ref<SceneObject> tipPopup;

    bool Active() const { return active_; }
    void Activate(bool show);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void OnChestClick();

    bool active_ = false;  // it is there, or on its way
    bool isMoving_ = false;
    int autoHide_ = 0;
};
