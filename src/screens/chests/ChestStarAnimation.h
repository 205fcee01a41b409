#pragma once

#include "engine/base/Vec.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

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

    Event<> OnAnimFinish;  // it has landed

    void AnimateCalm(Vec3 start, Vec3 end);

protected:
    void OnWake() override;

private:
    void Land();
};
