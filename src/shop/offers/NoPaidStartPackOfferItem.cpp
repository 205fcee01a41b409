/*
 * Fills the view of one starter pack and counts down its time. Initialize keeps a copy of the
 * pack, looks up its store entry and sets pictures, items, discount and prices once. After that
 * only the timer changes: each frame UpdateTimer asks the controller how long the stored pack has
 * left, and switches the object off when nothing remains.
 */
#include "shop/offers/NoPaidStartPackOfferItem.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/offers/PackItems.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/PackTexts.h"
#include "shop/store/StoreController.h"
#include "views/text/TimeLeftText.h"

COMPONENT(NoPaidStartPackOfferItem, Component)
    .Needs("pictures", &NoPaidStartPackOfferItem::pictures)
    .Needs("diamondsText", &NoPaidStartPackOfferItem::diamondsText)
    .Needs("items", &NoPaidStartPackOfferItem::items)
    .Needs("discountText", &NoPaidStartPackOfferItem::discountText)
    .Needs("oldPriceText", &NoPaidStartPackOfferItem::oldPriceText)
    .Needs("timerText", &NoPaidStartPackOfferItem::timerText)
    .Needs("buyButton", &NoPaidStartPackOfferItem::buyButton)
    .Needs("priceText", &NoPaidStartPackOfferItem::priceText);

void NoPaidStartPackOfferItem::Initialize(const StarterPackData& pack) {
    data_ = pack;
    auto entry = App::Controllers().starterPacksController->GetPurchaseDataFromPack(pack);
    // Children whose name differs from the type are switched off too, so a view that is filled
    // again doesn't keep the former picture.
    for (SceneObject* picture : pictures->Children()) picture->SetActive(picture->Name() == EnumName(pack.type));
    PackTexts::ShowDiamonds(*entry, *diamondsText);
    items->Show(pack.items);
    // A discount of 30 gives "30%" with the translated word on the line below.
    discountText->text = Language::Fill("{0}%\n{1}", {pack.discount, Language::Translate("off_sale")});
    // The old price is worked out from the discount and the store's own product, so it comes in
    // the store's localized form.
    oldPriceText->text = App::Controllers().store->GetLocalizedOldPriceString(pack.discount, entry->storeId);
    PackTexts::ShowPrice(entry, *priceText, *buyButton, clicks_);
    // Sets the time at once, so that no text from the template or from a former pack stands there
    // until the next frame.
    UpdateTimer();
}

void NoPaidStartPackOfferItem::UpdateTimer() const {
    TimeSpan left = App::Controllers().starterPacksController->GetExpireTime(data_);
    // Exactly zero counts as over. The owner sees the inactive object in its own OnFrame and can
    // hide the whole place.
    if (left <= TimeSpan()) return Object().SetActive(false);
    timerText->text = TimeLeftText(left);
}
