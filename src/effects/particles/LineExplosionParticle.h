#pragma once

#include <vector>

#include "effects/small/IEffect.h"
#include "engine/scene/SceneObject.h"

class ParticleSystem;
class Sprite;

// The streak that flies along the line of an explosion.
class LineExplosionParticle : public Component, public IEffect {
public:
    Ref<Sprite> mainSprite;
    std::vector<Ref<ParticleSystem>> particles;

    Transform& EffectTransform() const override { return Place(); }
    SceneObject& EffectGameObject() const override { return Object(); }
    void ApplyLayer(int layer) override;

protected:
    void OnDisable() override;  // takes the lifts back

private:
    int lift_ = 0;
};
