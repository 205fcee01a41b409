#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/Picture.h"
#include "events/decoration/dialogs/DecorationEventMoreEnergyFullDialog.h"
#include "shop/store/DiamondsPurchase.h"
#include "shop/store/PackPurchase.h"

class Image;
class TextTranslator;

// Some energy is missing, or all. It says when the next comes, and sells what helps at once. It changes no progress:
// its opener gives what was paid for, also when the dialog has gone meanwhile. Energy without limit comes from the
// shop.
class DecorationEventMoreEnergyDialog : public DecorationEventMoreEnergyFullDialog {
public:
    static constexpr int kRefillPrice = 900;  // diamonds

    Ref<TextTranslator> textTitle;
    Ref<TextTranslator> textDescription;
    Ref<Label> textTimer;
    Ref<Button> btnPurchase;  // all of it for diamonds; these two are hidden with what they stand on
    Ref<Label> textPrice;
    Ref<Button> btnPurchaseIAP;  // a time without limit, for money
    Ref<Label> textPriceIAP;
    Ref<Label> textIapRefill;  // for how long
    Ref<Button> btnRewardedAd;
    Ref<Label> textRewardedAdCount;
    Ref<Image> mug;
    PicturePtr fullMug;
    PicturePtr emptyMug;
    std::vector<Ref<SceneObject>> zeroObjects;  // only there without energy
    std::vector<Ref<SceneObject>> nonZeroObjects;

    std::function<void()> BuyEnergyAction;           // the refill is paid
    std::function<void(int count)> OnVideoRewarded;  // so much energy was won by a video

    void UpdateEnergy(int energy);                    // one has come with time
    void UpdateTimer(const std::string& time) const;  // until the next one comes

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;

private:
    void UpdateData(bool isZeroEnergy) const;
    void ShowVideoButton() const;

    void OnButtonPurchase();
    void OnButtonRewardedAd();

    DiamondsPurchase refill_{*this};
    PackPurchase pack_{*this, StorePurchaseType::EnergyUnlimited, ItemType::EnergyUnlimited};
};
