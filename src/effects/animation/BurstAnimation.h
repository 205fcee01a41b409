#pragma once

#include "effects/animation/ElementAnimation.h"
#include "engine/draw/Picture.h"

class Sprite;

// A blocker that is gone at once bursts, as it looked until then. Nothing waits for it.
class BurstAnimation : public ElementAnimation {
public:
    Ref<Sprite> piece;

    void PlayOnce(PicturePtr look, int sortingOrder);  // without a look only its chips fly
};
