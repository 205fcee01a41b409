#pragma once

#include <vector>

#include "effects/animation/ElementAnimation.h"

// A blocker of several layers loses one.
class MultipleHpExplosion : public ElementAnimation {
public:
    std::vector<ClipPtr> clips;  // by the layers that it had, from 1

    void PlayOnce(int hp, std::function<void()> onComplete, int sortingOrder);
};
