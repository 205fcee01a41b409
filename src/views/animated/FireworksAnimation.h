#pragma once

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"

// Fireworks that fill their parent and burst above its canvas.
class FireworksAnimation : public Component {
public:
    Vec3 scale{1, 1, 1};
    int orderOffset = 0;

    void SetActive(bool active);
    void PlayExplosion();  // its sound

protected:
    void OnWake() override;

private:
    void SortAboveCanvas() const;
};
