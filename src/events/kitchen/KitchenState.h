#pragma once

#include "events/EventState.h"
#include "events/kitchen/KitchenModel.h"
#include "events/kitchen/KitchenSettings.h"

class KitchenRewardDialog;
class SceneObject;

namespace Kitchen::States {

// What the states of the kitchen event have in common.
class KitchenState : public EventState {
public:
    KitchenState(const KitchenData& settings, KitchenModel& model) : settings_(settings), model_(model) {}

protected:
    // The occurrence in which the player has begun still runs. Keeps the time that is left, which the views show.
    bool GoesOn() const;
    // The dialog that shows them. The gift flies from there, if anywhere.
    KitchenRewardDialog* GiveAwards(const Ref<SceneObject>& from) const;

    const KitchenData& settings_;
    KitchenModel& model_;
};

}  // namespace Kitchen::States
