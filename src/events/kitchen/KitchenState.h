#pragma once

#include <functional>

#include "events/kitchen/KitchenModel.h"
#include "events/kitchen/KitchenSettings.h"
#include "foundation/fsm/IState.h"

class KitchenRewardDialog;
class SceneObject;

namespace Kitchen::States {

// What the states of the kitchen event have in common.
class KitchenState : public IState {
public:
    KitchenState(const KitchenData& settings, KitchenModel& model) : settings_(settings), model_(model) {}

protected:
    // The occurrence in which the player has begun still runs. Keeps the time that is left, which the views show.
    bool GoesOn() const;
    // `change` opens a loader screen, which another change of screens may refuse: then it is tried again, unless that
    // one has led elsewhere. Ends when the next screen is there.
    static Routine ChangeScreen(std::function<bool()> change);
    static Routine GoToMap();
    // The dialog that shows them. The gift flies from there, if anywhere.
    KitchenRewardDialog* GiveAwards(const Ref<SceneObject>& from) const;

    const KitchenData& settings_;
    KitchenModel& model_;
};

}  // namespace Kitchen::States
