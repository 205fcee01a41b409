#pragma once

#include <vector>

#include "engine/scene/Component.h"

class BaseDialog;
class CanvasGroup;

// On the root of a dialog. While another one that covers stands on it, it fades to nothing, but for canvases that were
// raised above that one.
class CoveredDialog : public Component {
public:
    bool covers = false;  // has a frame, and isn't there to wait or to explain what lies below

protected:
    void OnWake() override;
    void OnLateFrame() override;

private:
    int HighestAbove() const;

    Ref<BaseDialog> dialog_;
    bool leaves_ = false;
    int highestAbove_ = 0;  // the order of the highest one that covers it; 0: there is none
    std::vector<Ref<CanvasGroup>> faded_;
};
