/*
 * Places the fireworks once, at wake: centred, stretched over the parent, scaled, and sorted above
 * the root canvas together with their particles. The sound is apart from this and comes when
 * PlayExplosion is called.
 */
#include "views/animated/FireworksAnimation.h"

#include "data/AppSoundsConfig.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "foundation/sound/TableSounds.h"
#include "views/animated/CanvasExtension.h"

void FireworksAnimation::OnWake() {
    Place().SetPivot({0.5f, 0.5f});
    Place().Stretch();
    Place().SetLocalScale(scale);
    SortAboveCanvas();
}

void FireworksAnimation::SortAboveCanvas() const {
    auto* canvas = Get<Canvas>();
    // Without a canvas below the root there is nothing to lift, and the particles keep their own
    // order too.
    if (!canvas || canvas->IsRoot()) return;
    const Canvas& root = canvas->Root();
    CanvasExtension::UpdateOrder(*canvas, root.Layer(), root.Order() + orderOffset);
    for (ParticleSystem* particles : Object().GetAllInChildren<ParticleSystem>(Search::All)) {
        // Read back after the canvas was updated, so the offset counts once more: with the canvas
        // at 15 and an offset of 5 the particles get 20.
        particles->SetLayer(canvas->Layer());
        particles->SetOrder(canvas->Order() + orderOffset);
    }
}

void FireworksAnimation::SetActive(bool active) { Object().SetActive(active); }

void FireworksAnimation::PlayExplosion() { PlaySound(&UISounds::fireworks); }

COMPONENT(FireworksAnimation, Component)
    .Field("scale", &FireworksAnimation::scale)
    .Field("orderOffset", &FireworksAnimation::orderOffset)
    .Method("PlayExplosion", &FireworksAnimation::PlayExplosion);
