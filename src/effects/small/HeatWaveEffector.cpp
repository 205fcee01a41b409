/*
 * Keeps a list of waves, ages them each frame and passes the live ones to the screen distortion.
 * Emit reuses a wave that has run out before it lets the list grow. The look is handed over once,
 * on waking, while duration is read anew for each wave.
 */
#include "effects/small/HeatWaveEffector.h"

#include <algorithm>

#include "engine/draw/ScreenDistortion.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"

COMPONENT(HeatWaveEffector, Component)
    .Field("refractionStrength", &HeatWaveEffector::refractionStrength)
    .Field("reflectionStrength", &HeatWaveEffector::reflectionStrength)
    .Field("waveSpeed", &HeatWaveEffector::waveSpeed)
    .Field("duration", &HeatWaveEffector::duration)
    .Field("reflectionColor", &HeatWaveEffector::reflectionColor);

void Droplet::Reset(Vec2 newPosition, float newDuration) {
    position = newPosition;
    duration = newDuration;
    time = 0;
}

HeatWaveEffector::HeatWaveEffector() : waveform({{0, 0.5f}, {0.5f, 1}, {1, 0.5f}}) {}

void HeatWaveEffector::OnWake() {
    droplets_.resize(ScreenDistortion::kMostDrops);
    ScreenDistortion::SetLook({.waveform = waveform,
                               .refraction = refractionStrength,
                               .reflection = reflectionStrength,
                               .speed = waveSpeed,
                               .reflectionColor = reflectionColor});
}

void HeatWaveEffector::Emit(Vec2 position) {
    auto free = std::ranges::find_if(droplets_, [](const Droplet& one) { return !one.Active(); });
    // Waves past kMostDrops still age but are not drawn.
    if (free == droplets_.end()) free = droplets_.emplace(free);
    free->Reset(position, duration);
}

void HeatWaveEffector::OnFrame() {
    constexpr float kStrength = 0.4f;  // players must still see what they look at
    std::vector<ScreenDistortion::Drop> seen;
    for (size_t i = 0; i < droplets_.size(); ++i) {
        Droplet& droplet = droplets_[i];
        if (!droplet.Active()) continue;
        droplet.time += Clock::Delta();
        // A quarter of the way through its life a wave has 0.4 * 0.75 = 0.3 of strength. Active()
        // has ruled out a duration of zero.
        float left = std::max(1 - droplet.time / droplet.duration, 0.f);  // it ebbs away
        if (i < ScreenDistortion::kMostDrops) seen.push_back({droplet.position, droplet.time, kStrength * left});
    }
    // Nothing needs clearing when the list is empty: a wave is still sent in the frame in which it
    // runs out, with strength zero.
    if (!seen.empty()) ScreenDistortion::SetDrops(seen);
}
