#pragma once

#include <memory>

#include "data/config/IAPSaleData.h"
#include "shop/offers/SpecialOffersDialog.h"

// The pack that is cheaper for some time, see SpecialOffersController.
class AwesomeDealDialog : public DataContextView<std::shared_ptr<const IAPSaleData>, SpecialOffersDialog> {
public:
    Ref<Label> coinsCount;
    Ref<Label> dealText;     // how much is saved
    Ref<SceneObject> icons;  // each child has the name of its kind of pack

protected:
    void OnInitialize() override;
    void SetExpireText() override;
    std::shared_ptr<StorePurchaseData> PurchaseData() const override { return storeData_; }

private:
    void ShowPrices() const;

    std::shared_ptr<StorePurchaseData> storeData_;
};
