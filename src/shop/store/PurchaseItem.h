#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Event.h"
#include "shop/catalogue/StorePurchaseType.h"
#include "views/BaseViewItem.h"

class Button;
class Label;
struct IAPSaleData;
struct StorePurchaseData;

// A pack of diamonds in the shop. While it is the awesome deal, a badge tells how much is saved and how long still.
class PurchaseItem : public DataContextItem<std::shared_ptr<StorePurchaseData>> {
public:
    OrderedMap<StorePurchaseType, Ref<SceneObject>> icons;
    Ref<Label> countText;
    Ref<Button> purchaseButton;
    Ref<Label> priceLabel;
    Ref<SceneObject> awesomeDealBadge;
    Ref<Label> awesomeDealDiscountText;
    Ref<Label> awesomeDealTimerText;

    void TurnButton(bool on);

protected:
    void OnInitialize() override;
    void OnFrame() override;

private:
    void ShowDeal();

    std::shared_ptr<const IAPSaleData> awesomeDeal_;  // this pack is
    Subscriptions clicks_;
};
