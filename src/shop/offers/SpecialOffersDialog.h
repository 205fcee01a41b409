#pragma once

#include <functional>
#include <memory>

#include "views/BaseDialog.h"

class Label;
struct StorePurchaseData;

// Offers one pack for some time.
class SpecialOffersDialog : public BaseDialog {
public:
    std::function<void()> onCloseAction;  // when the player leaves
    bool autoShown = false;               // the player hasn't asked for it

    Ref<Label> expireText;
    Ref<Label> oldPriceText;
    Ref<Label> newPriceText;
    Ref<Button> buyButton;
    Ref<Button> closeButton;

    void Close() override;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnBackButton() override { Close(); }

    virtual std::shared_ptr<StorePurchaseData> PurchaseData() const = 0;
    virtual void SetExpireText() = 0;

private:
    void OnBuyClick();

    Subscriptions purchase_;
};
