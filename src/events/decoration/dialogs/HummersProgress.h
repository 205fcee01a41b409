#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/tween/Tween.h"

class CanvasGroup;
class ClipPlayer;
class Image;
class Label;
class Slider;

// The bar of the chest that hammers fill, and a small sign that tells how many of them a level has brought. They move
// in real time, since the level may be paused.
class HummersProgress : public Component {
public:
    Ref<Label> hummersCountOnProgress;  // "26/40"
    Ref<Slider> progress;
    float progressAddTime = 0.6f;  // seconds
    Ref<ClipPlayer> hummersPopup;  // on the bar
    Ref<CanvasGroup> hummersPopupCanvasGroup;
    Ref<Label> hummersCountOnPopup;  // "+9"
    Ref<Image> chest;

    void ShowChest(int number) const;              // from 0
    void Begin(int current, int change, int max);  // as it stands before the sign comes
    void ShowCount(int count) const;
    Routine ShowPopup();
    Tween Count(int from, int to, std::function<void(int)> show) const;

private:
    int max_ = 0;
};
