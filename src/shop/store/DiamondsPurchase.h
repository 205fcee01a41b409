#pragma once

#include <functional>

#include "app/DiamondsCheck.h"
#include "foundation/types/StatisticLogLocations.h"
#include "views/BaseDialog.h"

// Something that a dialog sells for diamonds. One tap pays once, and whoever has too few gets to the shop.
class DiamondsPurchase {
public:
    explicit DiamondsPurchase(BaseDialog& dialog) : dialog_(dialog) {}

    // `paid` is called when the price is paid, whatever has become of the dialog by then.
    void Start(int price, StatisticLogLocations location, std::function<void()> paid);
    void Cancel() { check_.Finish(); }  // the dialog closes: what isn't paid yet isn't bought

private:
    void Pay(int price, StatisticLogLocations location, const std::function<void()>& paid);
    void OpenShop(StatisticLogLocations location);

    Ref<BaseDialog> dialog_;
    DiamondsCheck check_;
};
