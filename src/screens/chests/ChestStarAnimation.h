#pragma once

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

class Image;
class ParticleSystem;

// The star of a won level on its way to the chest.
class ChestStarAnimation : public Component {
public:
    Ref<Image> sprite;
    Ref<ParticleSystem> trail;
    float preFlightDelay = 0.25f;  // seconds
    float speed = 1900;            // units a second
    float yOffset = 150;           // it appears so far above the play button

    Tween AnimateCalm(Vec3 start, Vec3 end);  // ends when it has landed

protected:
    void OnWake() override;

private:
    void Land();
};
