#pragma once

#include <functional>

#include "engine/scene/Ref.h"
#include "rules/boosters/BoostersController.h"

class UseBoosterDialog;

// Opens what a booster needs while a level plays.
class LevelBoosterDialogs : public BoosterDialogs {
public:
    bool OpenUse(BoosterData& booster, std::function<void()> onClose) override;
    bool CloseUse(const BoosterData& booster) override;
    void OpenBuy(BoosterData& booster) override;  // the button of one that isn't sold shakes its head

private:
    Ref<UseBoosterDialog> dialog_;  // there is only one at a time: a level in use of a booster offers no other
    BoosterType type_{};
};
