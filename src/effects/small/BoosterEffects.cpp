/*
 * Shifts the drawing order of whatever Renderers() lists and sums the shifts in lift_, so that
 * they can be undone when the object itself is switched off. A subclass with more to draw extends
 * that list, as the boomerang does with its trails, and both lifting and undoing then cover it.
 */
#include "effects/small/BoosterEffects.h"

#include "engine/scene/ComponentType.h"

COMPONENT(BoomerangEffect, Component)
    .Field("sprites", &BoomerangEffect::sprites)
    .Field("trails", &BoomerangEffect::trails);
COMPONENT(FistEffect, Component)
    .Field("sprites", &FistEffect::sprites)
    .Field("animationHeight", &FistEffect::animationHeight)
    .Method("DisableGameobject", &FistEffect::DisableGameobject);

std::vector<Renderer*> BoosterEffect::Renderers() const {
    std::vector<Renderer*> all;
    for (const Ref<Sprite>& sprite : sprites)
        if (sprite) all.push_back(sprite.Get());
    return all;
}

std::vector<Renderer*> BoomerangEffect::Renderers() const {
    std::vector<Renderer*> all = BoosterEffect::Renderers();
    for (const Ref<Trail>& trail : trails)
        if (trail) all.push_back(trail.Get());
    return all;
}

void BoosterEffect::ApplyLayer(int layer) {
    lift_ += layer;
    for (Renderer* renderer : Renderers()) renderer->SetOrder(renderer->Order() + layer);
}

void BoosterEffect::OnDisable() {
    // Undoing goes through ApplyLayer, so lift_ ends at zero for the next use.
    if (!Object().ActiveSelf() && lift_ != 0) ApplyLayer(-lift_);
}
