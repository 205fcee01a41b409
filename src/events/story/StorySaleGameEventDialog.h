#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/draw/Picture.h"
#include "events/GameEventProgress.h"
#include "views/BaseDialog.h"

class ClipPlayer;
class Image;
class Label;
class PackItems;
class StorySaleGameEvent;
class Template;
struct StorePurchaseData;

// The pack that unwraps one part of the story.
class StorySalePurchaseItem : public Component {
public:
    Ref<SceneObject> offer;
    Ref<SceneObject> bought;  // in its place afterwards
    Ref<Button> purchaseButton;
    Ref<Label> price;
    Ref<SceneObject> discountObject;
    Ref<Label> discountText;
    Ref<PackItems> saleItemContainer;
    Ref<Label> diamondsCount;
    PicturePtr freeFace;       // of the button, when nothing is to be paid
    Ref<ClipPlayer> wrapping;  // of the part
    std::shared_ptr<const Template> rewardParticleTemplate;

    void Initialize(std::shared_ptr<StorePurchaseData> pack, StorySaleProgressParts part);
    void UpdateVisibility(bool isVisible) const;
    void Unwrap();  // once, before the player's eyes

private:
    void Buy();
    void TakeGift();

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
    void OnShowEnd() override;
    void OnViewActive(bool active) override;
    void OnFrame() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    void ShowPictures() const;
    void ShowTexts() const;
    void UpdatePurchases() const;

    bool isSeen_ = false;
    std::shared_ptr<const GameEventProgress> progress_;  // in its sale
    Subscriptions subscriptions_;
};
