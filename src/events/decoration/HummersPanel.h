/*
 * Declares a counter panel tied by name to the location screen; it keeps no count of its own, so
 * whoever changes the hammers must pass the new number in.
 */
#pragma once

#include <functional>

#include "engine/base/Vec.h"
#include "screens/panels/PanelOfView.h"

class ClipPlayer;
class Label;

// The hammers that the player can spend at the location.
class HummersPanel : public PanelOfView {
public:
    HummersPanel() : PanelOfView({"DecorationEventLocationScreen"}) {}

    Ref<SceneObject> icon;
    Ref<Label> counter;
    Ref<ClipPlayer> animator;

    void UpdateCounter(int count) const;
    void TweenCounter(int from, int to, std::function<void()> onEnd);
    Vec3 GetIconPosition() const;
    void Hit() const;
};
