#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "events/GameEventProgress.h"
#include "views/BaseDialog.h"

class Image;
class Label;
class PackItems;
class StorySaleGameEvent;
struct StorePurchaseData;

// The pack that uncovers one part of the story.
class StorySalePurchaseItem : public Component {
public:
    Ref<Button> purchaseButton;
    Ref<Label> price;
    Ref<SceneObject> discountObject;
    Ref<Label> discountText;
    Ref<PackItems> saleItemContainer;
    Ref<Label> diamondsCount;
    std::vector<Ref<SceneObject>> patchs;  // what covers the part

    void Initialize(std::shared_ptr<StorePurchaseData> pack, StorySaleProgressParts part);
    void UpdateVisibility(bool isVisible) const;

private:
    void Buy();

    std::shared_ptr<StorePurchaseData> purchaseData_;
    StorySaleProgressParts part_{};
};

class StorySaleGameEventDialog : public DataContextDialog<Ref<StorySaleGameEvent>> {
public:
    std::vector<Ref<StorySalePurchaseItem>> parts;  // in their order
    Ref<Button> closeButton;
    Ref<Image> image;
    Ref<Image> topImage;
    Ref<Image> leftImage;
    Ref<Image> rightImage;
    Ref<Label> title;
    Ref<Label> topDescription;
    Ref<Label> bottomDescription;

    std::function<void()> exitAction;  // when it has gone

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    void ShowPictures() const;
    void ShowTexts() const;
    void UpdatePurchases() const;

    Subscriptions subscriptions_;
};
