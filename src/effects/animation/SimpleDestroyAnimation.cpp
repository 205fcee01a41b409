#include "effects/animation/SimpleDestroyAnimation.h"

#include <utility>

#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"

COMPONENT(SimpleDestroyAnimation, ElementAnimation)
    .Needs("sprites", &SimpleDestroyAnimation::sprites)
    .Needs("shards", &SimpleDestroyAnimation::shards)
    .Needs("tones", &SimpleDestroyAnimation::tones)
    .Field("lights", &SimpleDestroyAnimation::lights)
    .Needs("sprite", &SimpleDestroyAnimation::sprite)
    .Needs("particles", &SimpleDestroyAnimation::particles);

void SimpleDestroyAnimation::PlayOnce(int index, std::function<void()> onComplete, int sortingOrder) {
    size_t look = static_cast<size_t>(index + 1);
    if (look < sprites.size()) sprite->SetPicture(sprites[look]);
    if (look < shards.size()) particles->SetEffect(shards[look]);
    if (look < tones.size())
        for (const Ref<Sprite>& light : lights) light->color = tones[look];
    particles->Play();
    ElementAnimation::PlayOnce(std::move(onComplete), sortingOrder);
}
