#pragma once

#include <array>
#include <optional>

#include "foundation/types/Point.h"
#include "rules/turn/ChainCommand.h"

// The lights won with the wreath fly onto the board before the first move, one for each win, and explode where they
// land.
class XmasLightsExplosionsCommand : public ChainCommand {
public:
    explicit XmasLightsExplosionsCommand(int wins) : wins_(wins) {}

    Routine Execute() override;

private:
    void OnBoosterBlow(int boosterNum) const;

    int wins_;
    std::array<std::optional<Point>, 3> points_;  // of the lights, in their order
    bool allLanded_ = false;
};
