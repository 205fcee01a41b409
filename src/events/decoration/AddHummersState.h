#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "events/decoration/DecorationState.h"

class DecorationEventLocationScreen;
struct Award;

namespace Decoration::States {

// The hammers of won levels come into the bank at the location, and each chest that they fill opens in turn. Whoever
// wants to go on meanwhile needn't wait for what flies.
class ScreenAddHummersState : public DecorationState {
public:
    using DecorationState::DecorationState;
    Routine Execute() override;
    void EndExit() override;

private:
    void ListenToWishes();
    Routine BringHummers();
    Routine FillChest();
    Routine OpenChest();
    Routine FlyRewards(std::vector<Award> rewards);
    void UpdateScreen() const;

    // What the screen shows; over when that has gone, or when the player wants something else.
    std::function<void()> Movement();
    Until MovementEnds() const;

    Ref<DecorationEventLocationScreen> screen_;
    std::shared_ptr<bool> isMoving_;  // of the last movement; earlier ones may still go on
    std::function<void()> wish_;      // for the next state, which can fulfil it
};

}  // namespace Decoration::States
