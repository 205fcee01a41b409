#pragma once

#include <functional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

class ParticleSystem;

// A ray that a colour bomb sends to a piece. It runs its action one frame after it has arrived.
class ColorBombParticle : public Component {
public:
    std::vector<Ref<ParticleSystem>> particles;

    void Tween(Point from, Point to, std::function<void()> onEffectHit);

protected:
    void OnWake() override;  // above everything on the board

private:
    Routine CallActions();

    std::function<void()> onEffectHit_;
};
