#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class BoosterIcoText;
class Button;
class Label;
struct StorePurchaseData;

// A pack of diamonds, unlimited lives and boosters in the shop.
class CommonPackItem : public Component {
public:
    std::vector<Ref<SceneObject>> captions;  // these and the piles: one for each of these packs
    std::vector<Ref<SceneObject>> piles;
    Ref<Label> captionText;
    Ref<Label> diamondsText;
    Ref<SceneObject> lives;
    Ref<Label> livesText;
    std::vector<Ref<BoosterIcoText>> boosterIcos;
    Ref<Button> purchaseButton;
    Ref<Label> purchasePriceText;
    Ref<SceneObject> tall;  // the places of its parts while it is one of few; its size is what they need
    Ref<SceneObject> small;

    std::shared_ptr<StorePurchaseData> PurchaseData;

    void Init(std::shared_ptr<StorePurchaseData> entry);
    void Arrange(bool isTall);

private:
    Subscriptions clicks_;
};
