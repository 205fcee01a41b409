#pragma once

#include "engine/base/Color.h"

// The particles of matches and of what flies to the goals.
class ParticlesConfig {
public:
    static constexpr const char* SimpleMatchPath = "Animations/Particles/SimpleMatchParticle";
    static constexpr const char* MoveToGoalPath = "Animations/Particles/MoveToGoalParticle";

    static Color GetParticleColor(int color);  // of pieces of that colour; white for others
};
