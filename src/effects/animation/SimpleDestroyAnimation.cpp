/*
 * Dresses the effect for the colour of a piece and then plays it: one index picks the picture, the
 * shards and the tone of the lights, before the particles and the clip are started.
 */
#include "effects/animation/SimpleDestroyAnimation.h"

#include <utility>

#include "app/App.h"
#include "app/AppView.h"
#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"

COMPONENT(SimpleDestroyAnimation, ElementAnimation)
    .Needs("sprites", &SimpleDestroyAnimation::sprites)
    .Needs("shards", &SimpleDestroyAnimation::shards)
    .Needs("tones", &SimpleDestroyAnimation::tones)
    .Needs("otherShards", &SimpleDestroyAnimation::otherShards)
    .Field("lights", &SimpleDestroyAnimation::lights)
    .Needs("sprite", &SimpleDestroyAnimation::sprite)
    .Needs("particles", &SimpleDestroyAnimation::particles);

void SimpleDestroyAnimation::PlayOnce(int index, std::function<void()> onComplete, int sortingOrder) {
    // The lists are shifted by one: no colour, -1, reads entry 0, and colour 2 reads entry 3. An
    // index below -1 becomes a huge number and fails each size test.
    size_t look = static_cast<size_t>(index + 1);
    PicturePtr usual = look < sprites.size() ? sprites[look] : nullptr;
    PicturePtr other = App::View().GetElementSprite(ElementType::Simple, index);
    // The picture that the app gives for this colour now wins over the usual one. The shards
    // change with it, as those in the list go with the usual picture.
    bool isOther = other && other != usual;
    sprite->SetPicture(isOther ? other : usual);
    if (look < shards.size()) particles->SetEffect(isOther ? otherShards : shards[look]);
    if (look < tones.size())
        for (const Ref<Sprite>& light : lights) light->color = tones[look];
    particles->Play();
    ElementAnimation::PlayOnce(std::move(onComplete), sortingOrder);
}
