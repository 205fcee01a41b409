/*
 * Flies a ray from cell to cell in a time that follows from the distance, then hands over to
 * CallActions. That stops the particles, runs the action a frame later and switches the object off
 * after two more steps, which leaves time for particles already in the air.
 */
#include "effects/particles/ColorBombParticle.h"

#include <utility>

#include "board/config/LocConfig.h"
#include "effects/view/SortingHelper.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"

COMPONENT(ColorBombParticle, Component).Needs("particles", &ColorBombParticle::particles);

void ColorBombParticle::OnWake() {
    for (const Ref<ParticleSystem>& one : particles)
        one->SetOrder(one->Order() + SortingHelper::GetSortingOrder(Layer::Blocker, SortingHelper::MAX_OFFSET));
}

void ColorBombParticle::Tween(Point from, Point to, std::function<void()> onEffectHit) {
    constexpr float kSpeed = 4.5f;  // cells in a step
    onEffectHit_ = std::move(onEffectHit);
    Place().SetLocalPosition(from.ToVector());
    float seconds = (from.ToVector() - to.ToVector()).Length() / (LocConfig::BaseSpeed() * kSpeed);
    Sequence flight = Sequence::Create();
    flight.Append(::Tween::MoveLocal(Place(), to.ToVector(), seconds).SetEase(Ease::InQuad));
    flight.Append([this] { Start(CallActions()); });
}

Routine ColorBombParticle::CallActions() {
    for (const Ref<ParticleSystem>& one : particles) one->Stop();
    co_yield NextFrame{};
    // The action is taken out of the member first, so it runs once, and a new one set while it
    // runs is not lost.
    if (auto hit = std::exchange(onEffectHit_, {})) hit();
    co_yield Seconds{LocConfig::StepTime() * 2};
    Object().SetActive(false);
}
