#pragma once

#include "board/pieces/ERenderer.h"

class Label;
class SortingGroup;

// The sock itself is an animation in a container over its cells. Here are its place and the panel beside it, with the
// number of pieces that it still wants.
class CollectorSockRenderer : public ERenderer {
public:
    Ref<SceneObject> animContainer;  // made by the animator

    void UpdateSize() override;

    void OnAdd() override;

private:
    void InitializeHpPanel();
    void SetHpCount(int value);

    Ref<SceneObject> hpPanel_;
    Ref<Label> hpText_;
    Subscriptions hpChanges_;
};
