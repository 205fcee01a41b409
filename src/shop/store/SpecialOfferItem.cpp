#include "shop/store/SpecialOfferItem.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "shop/store/BoosterIcoText.h"

COMPONENT(SpecialOfferItem, Component)
    .Field("packType", &SpecialOfferItem::packType)
    .Field("goX2", &SpecialOfferItem::goX2)
    .Field("goOff", &SpecialOfferItem::goOff)
    .Field("textOff", &SpecialOfferItem::textOff)
    .Needs("diamondsText", &SpecialOfferItem::diamondsText)
    .Needs("livesText", &SpecialOfferItem::livesText)
    .Needs("boosterIcos", &SpecialOfferItem::boosterIcos)
    .Needs("purchaseButton", &SpecialOfferItem::purchaseButton)
    .Needs("purchasePriceText", &SpecialOfferItem::purchasePriceText)
    .Needs("textTimer", &SpecialOfferItem::textTimer);
COMPONENT(SpecialOfferDialogItem, SpecialOfferItem)
    .Field("textOldPrice", &SpecialOfferDialogItem::textOldPrice)
    .Field("textNewPrice", &SpecialOfferDialogItem::textNewPrice);

void SpecialOfferItem::Init(std::shared_ptr<StorePurchaseData> entry, const SpecialOffer& offer) {
    PurchaseData = std::move(entry);
    Offer = offer;
}

void SpecialOfferDialogItem::Init(std::shared_ptr<StorePurchaseData> entry, const SpecialOffer& offer) {
    SpecialOfferItem::Init(std::move(entry), offer);
}
