#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// Runs parts of explosions and commands beside those that start them. It belongs to the running level and ends with it.
class StaticAnimator : public Component {
public:
    // Starts all, one after another with so many seconds between them, and ends with the last start.
    static Routine PlaySimultaniously(std::vector<Routine> anims, float returnTime = 0);
    // Ends so many seconds after the start.
    static Routine PlaySimultaniously(Routine anim, float returnTime = 0);

private:
    static StaticAnimator& Instance();
};
