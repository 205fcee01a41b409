#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "shop/catalogue/SpecialOffer.h"

class BoosterIcoText;
class Button;
class Label;
struct StorePurchaseData;

// A special offer of the remote configuration, with its price button and the time that is left. It hides when that is
// over.
class SpecialOfferItem : public Component {
public:
    std::string packType;   // the offers that this view shows
    Ref<SceneObject> goX2;  // more for the same money; this and the next three may be missing
    Ref<Label> textX2;
    Ref<SceneObject> goOff;  // the same for less money
    Ref<Label> textOff;
    Ref<Label> diamondsText;
    Ref<SceneObject> lives;
    Ref<Label> livesText;
    std::vector<Ref<BoosterIcoText>> boosterIcos;
    Ref<Button> purchaseButton;
    Ref<Label> purchasePriceText;
    Ref<Label> textTimer;

    std::shared_ptr<StorePurchaseData> PurchaseData;
    SpecialOffer Offer;

    virtual void Init(std::shared_ptr<StorePurchaseData> entry, const SpecialOffer& offer);

protected:
    void OnFrame() override;

private:
    Subscriptions clicks_;
};

// In a dialog of its own, which has room for the old price.
class SpecialOfferDialogItem : public SpecialOfferItem {
public:
    Ref<Label> textOldPrice;  // both may be missing
    Ref<Label> textNewPrice;

    void Init(std::shared_ptr<StorePurchaseData> entry, const SpecialOffer& offer) override;

private:
    void ShowPrices() const;
};
