#pragma once

#include <string>
#include <utility>

#include "events/EventRunner.h"
#include "events/kitchen/KitchenModel.h"
#include "events/kitchen/KitchenSettings.h"

// Runs the kitchen event.
class KitchenEventRunner : public EventRunner {
public:
    explicit KitchenEventRunner(std::string configName) : EventRunner(std::move(configName)) {}

    KitchenSettings kitchenSettings;
    KitchenModel kitchenModel;

    // Short cuts. The kitchen shows the next level when it opens again.
    void OnClearKitchen() { OnClearProgress(); }
    void OnNextLevelKitchen();
    void OnResetLifeKitchen();  // all hats come back, and none is unlimited
    void OnLoseLifeKitchen();

protected:
    void OnWake() override;
    void OnPause(bool paused) override;
    bool TakeEntry(const Json& entry) override;
    std::shared_ptr<StateMachine> MakeMachine() override;
    void ClearProgress() override { kitchenModel.ClearProgress(); }

private:
    void FindName();
};
