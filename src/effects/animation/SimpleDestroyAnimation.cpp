#include "effects/animation/SimpleDestroyAnimation.h"

#include <utility>

#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"

COMPONENT(SimpleDestroyAnimation, ElementAnimation)
    .Needs("sprites", &SimpleDestroyAnimation::sprites)
    .Needs("shards", &SimpleDestroyAnimation::shards)
    .Needs("sprite", &SimpleDestroyAnimation::sprite)
    .Needs("particles", &SimpleDestroyAnimation::particles);

void SimpleDestroyAnimation::PlayOnce(int index, std::function<void()> onComplete, int sortingOrder) {
    size_t look = static_cast<size_t>(index + 1);
    if (look < sprites.size()) sprite->SetPicture(sprites[look]);
    if (look < shards.size()) particles->SetEffect(shards[look]);
    particles->Play();
    ElementAnimation::PlayOnce(std::move(onComplete), sortingOrder);
}
