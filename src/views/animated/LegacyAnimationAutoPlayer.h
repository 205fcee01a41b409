#pragma once

#include <vector>

#include "engine/scene/Component.h"

class ClipPlayer;

// Plays several clips together, once, when it starts. No template has it yet.
class LegacyAnimationAutoPlayer : public Component {
public:
    std::vector<Ref<ClipPlayer>> animations;

    bool AllAnimationsEnded() const { return endedAnimationsCounter_ == animations.size(); }

protected:
    void OnStart() override;

private:
    size_t endedAnimationsCounter_ = 0;
};
