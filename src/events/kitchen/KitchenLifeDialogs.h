#pragma once

#include <functional>
#include <string>
#include <vector>

#include "shop/store/DiamondsPurchase.h"
#include "shop/store/PackPurchase.h"

class Label;

// No hat is left: when they come back, and how to get some at once. It is about how many a refill gives. Unlimited hats
// come from the shop itself, the others from the opener, also when the dialog has gone meanwhile.
class KitchenLifeBuyDialog : public DataContextDialog<int> {
public:
    Ref<Label> textCount;
    Ref<Label> textTimer;
    Ref<Button> btnPurchase;  // all hats for diamonds
    Ref<Label> textPrice;
    // A time without limit for money, and a video. Each is hidden with what it stands on.
    Ref<Button> btnPurchaseIAP;
    Ref<Label> textPriceIAP;
    Ref<Label> textIapRefill;  // for how long
    Ref<Button> btnRewardedAd;
    Ref<Label> textRewardedAdCount;
    Ref<Button> btnClose;

    std::function<void()> BuyLifeAction;
    std::function<void(int count)> OnVideoRewarded;

    void UpdateTimer(const std::string& time) const;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    void OnButtonPurchase();
    void OnRewardedVideoClick();

    DiamondsPurchase purchase_{*this};
    PackPurchase pack_{*this, StorePurchaseType::KitchenLifeUnlimited, ItemType::KitchenLifeUnlimited};
};

// What hats are for, and how many are left, which it is about.
class KitchenLifeInfoDialog : public DataContextDialog<int> {
public:
    std::vector<Ref<SceneObject>> lifeImages;
    Ref<Button> closeButton;
    Ref<Button> okButton;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};

// For how long hats are unlimited.
class KitchenUnlimitedLifeDialog : public BaseDialog {
public:
    Ref<Label> timer;
    Ref<Button> closeButton;
    Ref<Button> okButton;

    void UpdateTimer(const std::string& time) const;

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }
};
