/*
 * Raises the drawing order of the sprite and its particles and keeps the sum in lift_. Lifts of 10
 * and 5 are undone by a single one of -15 on switching off, which also brings lift_ back to zero.
 */
#include "effects/particles/LineExplosionParticle.h"

#include "engine/draw/Sprite.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"

COMPONENT(LineExplosionParticle, Component)
    .Needs("mainSprite", &LineExplosionParticle::mainSprite)
    .Field("particles", &LineExplosionParticle::particles);

void LineExplosionParticle::ApplyLayer(int layer) {
    lift_ += layer;
    mainSprite->SetOrder(mainSprite->Order() + layer);
    for (const Ref<ParticleSystem>& one : particles) one->SetOrder(one->Order() + layer);
}

void LineExplosionParticle::OnDisable() {
    if (!Object().ActiveSelf() && lift_ != 0) ApplyLayer(-lift_);
}
