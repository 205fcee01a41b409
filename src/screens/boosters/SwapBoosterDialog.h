#pragma once

#include <memory>

#include "screens/boosters/UseBoosterDialog.h"

class LocationGrid;
class TipsShadowMaker;

// For the booster that swaps two neighbours: the board is dark but for what can be chosen.
class SwapBoosterDialog : public UseBoosterDialog {
public:
    Ref<SceneObject> container;  // of the shadow

protected:
    void OnWake() override;
    void OnShowBegin() override;
    void OnHideBegin() override;

private:
    void OnCellSelect(Point point);

    Ref<TipsShadowMaker> shadow_;
    std::shared_ptr<LocationGrid> locGrid_;
    bool active_ = false;
    Subscriptions selection_;
};
