#pragma once

#include <memory>
#include <vector>

#include "effects/animation/ElementAnimation.h"
#include "engine/draw/Picture.h"

class ParticleEffect;
class ParticleSystem;
class Sprite;

// A plain piece breaks, in its colour.
class SimpleDestroyAnimation : public ElementAnimation {
public:
    // The first of each is for pieces without a colour.
    std::vector<PicturePtr> sprites;
    std::vector<std::shared_ptr<ParticleEffect>> shards;
    Ref<Sprite> sprite;
    Ref<ParticleSystem> particles;

    void PlayOnce(int index, std::function<void()> onComplete, int sortingOrder);
};
