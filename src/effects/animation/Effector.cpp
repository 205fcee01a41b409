/*
 * Finds the effects of the board by path and hands them out. Pooled ones come through
 * GetEffectFromPool, mostly by way of TakeEffect, while the goal and match particles are fresh
 * copies of their templates. Fly and EmitHeatWave go a step further and set an effect going. No
 * state is kept here, but the pool and the heat wave need a running level.
 */
#include "effects/animation/Effector.h"

#include <fmt/core.h>

#include <utility>

#include "app/AppView.h"
#include "board/grid/GridPositioner.h"
#include "board/turn/LocContext.h"
#include "effects/animation/ParticlesConfig.h"
#include "effects/movers/AnimationMover.h"
#include "effects/particles/ColorBombParticle.h"
#include "effects/particles/DirectedExpolosion.h"
#include "effects/particles/PointExplossion.h"
#include "effects/small/HeatWaveEffector.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/EnumNames.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/tween/Timer.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

namespace {

// An object that has no T gives null as well, so callers check just once.
template <class T>
T* TakeEffect(const std::string& relatedPath) {
    SceneObject* effect = Effector::GetEffectFromPool(relatedPath);
    return effect ? effect->Get<T>() : nullptr;
}

SceneObject* CopyOf(const char* path) {
    auto prefab = Resources::Load<Template>(path);
    if (!prefab) return nullptr;
    SceneObject& copy = prefab->Copy();
    // Switched on here, so it starts whatever state the template was saved in.
    copy.SetActive(true);
    return &copy;
}

}  // namespace

SceneObject* Effector::GetEffectFromPool(const std::string& relatedPath) {
    return LocContext::Loc().view->elementsPool->GetObject(GetEffectPath(relatedPath));
}

AnimationMover* Effector::Primitive(ElementType type) {
    // The template has to bear the very name that EnumName gives for the type.
    return TakeEffect<AnimationMover>(fmt::format("Primitives/{}", EnumName(type)));
}

ColorBombParticle* Effector::ColorBombParticle() {
    // The leading colons are needed: inside this class the plain name means the method, not the
    // type.
    return TakeEffect<::ColorBombParticle>("Explosions/ColorBomb/ColorExplosionParticle");
}

ColorBombParticle* Effector::ColorColorParticle() {
    return TakeEffect<::ColorBombParticle>("Explosions/ColorBomb/ColorColorExplosionParticle");
}

void Effector::Fly(::ColorBombParticle* ray, Point from, Point to, std::function<void()> onEffectHit) {
    if (ray)
        ray->Tween(from, to, std::move(onEffectHit));
    else
        Timer::After(0, std::move(onEffectHit));
}

DirectedExpolosion* Effector::Dirrected() { return TakeEffect<DirectedExpolosion>("Explosions/DirectedExplosion"); }
PointExplossion* Effector::AreaSphere() { return TakeEffect<PointExplossion>("Explosions/AreaExplosion"); }
PointExplossion* Effector::ColorSphere() { return TakeEffect<PointExplossion>("Explosions/ColorExplosion"); }

SceneObject* Effector::MoveToGoalParticles() { return CopyOf(ParticlesConfig::MoveToGoalPath); }

SceneObject* Effector::SimpleMatchParticles(int color) {
    SceneObject* effect = CopyOf(ParticlesConfig::SimpleMatchPath);
    if (!effect) return nullptr;
    // One particle system takes the colour; an effect without any is still returned.
    if (auto* particles = effect->GetInChildren<ParticleSystem>(Search::All))
        particles->color = ParticlesConfig::GetParticleColor(color);
    return effect;
}

void Effector::EmitHeatWave(Point point) {
    Camera* camera = AppView::MainCamera();
    auto* heat = camera ? camera->Get<HeatWaveEffector>() : nullptr;
    const auto& positioner = LocContext::Loc().view->gridPositioner;
    // The wave is left out quietly when the camera has no effector or the view no positioner.
    if (!heat || !positioner) return;
    Vec2 place = positioner->PointToScreenPos(point);
    // Emit gets shares of the window, not pixels: x 300 in a window 1200 wide becomes 0.25.
    heat->Emit({place.x / Window::Size().x, place.y / Window::Size().y});
}
