#pragma once

#include <vector>

#include "effects/small/IEffect.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Trail.h"
#include "engine/scene/SceneObject.h"

// What the boomerang and the fist have in common.
class BoosterEffect : public Component, public IEffect {
public:
    std::vector<Ref<Sprite>> sprites;

    Transform& EffectTransform() const override { return Place(); }
    SceneObject& EffectGameObject() const override { return Object(); }
    void ApplyLayer(int layer) override;

protected:
    void OnDisable() override;  // takes the lifts back

    virtual std::vector<Renderer*> Renderers() const;

private:
    int lift_ = 0;
};

class BoomerangEffect : public BoosterEffect {
public:
    std::vector<Ref<Trail>> trails;

protected:
    std::vector<Renderer*> Renderers() const override;
};

class FistEffect : public BoosterEffect {
public:
    float animationHeight = 1775;  // from how high it drops

    void DisableGameobject() { Object().SetActive(false); }
};
