#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "rules/end/PotChange.h"

// The pot as it looks in each state. Its children are named after them.
class GoldenPotDialogAnimations : public Component {
public:
    static constexpr float kJumpSeconds = 1;

    std::string jump;      // clips: when diamonds fall in,
    std::string fullJump;  // and when there is no room for them

    void InitIdle(PotState state);
    void PlayJump(PotState state, std::function<void()> landed);
};
