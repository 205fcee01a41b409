#pragma once

#include <memory>
#include <vector>

#include "effects/animation/ElementAnimation.h"
#include "engine/base/Color.h"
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
    std::vector<Color> tones;
    std::shared_ptr<ParticleEffect> otherShards;  // of a colour whose piece has another picture for a while
    std::vector<Ref<Sprite>> lights;              // that shine in its tone
    Ref<Sprite> sprite;
    Ref<ParticleSystem> particles;

    void PlayOnce(int index, std::function<void()> onComplete, int sortingOrder);
};
