#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"

// One wave that runs over the picture.
struct Droplet {
    Vec2 position;  // fractions of the screen, from its lower left corner
    float time = 0;
    float duration = 0;

    bool Active() const { return time < duration; }
    void Reset(Vec2 newPosition, float newDuration);
};

// On the main camera: lets the air shimmer behind explosions.
class HeatWaveEffector : public Component {
public:
    Curve waveform;
    float refractionStrength = 0.5f;
    float reflectionStrength = 0.7f;
    float waveSpeed = 1.25f;
    float duration = 1;  // seconds that a wave lives
    Color reflectionColor{0.5f, 0.5f, 0.5f, 1};

    HeatWaveEffector();
    void Emit(Vec2 position);  // as in Droplet

    const std::vector<Droplet>& Droplets() const { return droplets_; }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    std::vector<Droplet> droplets_;
};
