#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "shop/catalogue/StorePurchaseType.h"

// For testers: brings an offer up at once.
class TestPushSaleButton : public Component {
public:
    StorePurchaseType pushSaleProductId = StorePurchaseType::None;

protected:
    void OnEnable() override;
    void OnDisable() override { clicks_.End(); }

private:
    void PushSale() const;

    Subscriptions clicks_;
};
