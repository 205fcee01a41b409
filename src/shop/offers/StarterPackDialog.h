#pragma once

#include "data/config/StarterPacksConfigData.h"
#include "views/BaseDialog.h"

class Label;
class NoPaidStartPackOfferItem;

// Offers a starter pack for as long as it lasts.
class StarterPackDialog : public DataContextDialog<StarterPackData> {
public:
    Ref<Button> closeButton;
    Ref<NoPaidStartPackOfferItem> pack;
    Ref<Label> buyButtonPriceText;
    Ref<Label> descriptionPriceText;  // the price, where the button doesn't say it
    Ref<SceneObject> noAdsObject;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnShowEnd() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    void ShowPack();
    void UpdatePack();

    Subscriptions purchase_;
};
