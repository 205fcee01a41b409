#pragma once

#include "data/config/StarterPacksConfigData.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class Label;
class PackItems;

// A starter pack with its price and the time that is left. It hides when that is over.
class NoPaidStartPackOfferItem : public Component {
public:
    Ref<SceneObject> pictures;  // each child has the name of its StarterPackType
    Ref<Label> diamondsText;
    Ref<PackItems> items;
    Ref<Label> discountText;
    Ref<Label> oldPriceText;
    Ref<Label> timerText;
    Ref<Button> buyButton;
    Ref<Label> priceText;  // on the button

    void Initialize(const StarterPackData& pack);

protected:
    void OnFrame() override { UpdateTimer(); }

private:
    void UpdateTimer() const;

    StarterPackData data_;
    Subscriptions clicks_;
};
