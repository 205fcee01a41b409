/*
 * Shows one special offer: what is in the pack, how it beats the usual one, its price and the time
 * left. Init must run first, since OnFrame hides a view that has no PurchaseData. From then on
 * each frame asks the offers controller whether an offer still runs, and renews the countdown or
 * hides the view. The dialog's kind adds the old and the new price, and writes them again when the
 * store reports that it is initialized.
 */
#include "shop/store/SpecialOfferItem.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/offers/IAPDataController.h"
#include "shop/store/BoosterIcoText.h"
#include "shop/store/PackTexts.h"
#include "shop/store/StoreController.h"
#include "views/text/TimeLeftText.h"

COMPONENT(SpecialOfferItem, Component)
    .Field("packType", &SpecialOfferItem::packType)
    .Field("goX2", &SpecialOfferItem::goX2)
    .Field("textX2", &SpecialOfferItem::textX2)
    .Field("goOff", &SpecialOfferItem::goOff)
    .Field("textOff", &SpecialOfferItem::textOff)
    .Needs("diamondsText", &SpecialOfferItem::diamondsText)
    .Needs("lives", &SpecialOfferItem::lives)
    .Needs("livesText", &SpecialOfferItem::livesText)
    .Needs("boosterIcos", &SpecialOfferItem::boosterIcos)
    .Needs("purchaseButton", &SpecialOfferItem::purchaseButton)
    .Needs("purchasePriceText", &SpecialOfferItem::purchasePriceText)
    .Needs("textTimer", &SpecialOfferItem::textTimer);
COMPONENT(SpecialOfferDialogItem, SpecialOfferItem)
    .Field("textOldPrice", &SpecialOfferDialogItem::textOldPrice)
    .Field("textNewPrice", &SpecialOfferDialogItem::textNewPrice);

namespace {

// Its price stands elsewhere.
constexpr const char* kPackWithoutPrices = "violet";

}  // namespace

void SpecialOfferItem::Init(std::shared_ptr<StorePurchaseData> entry, const SpecialOffer& offer) {
    PurchaseData = std::move(entry);
    Offer = offer;
    if (goX2) goX2->SetActive(!offer.multiplier.empty());
    if (textX2) textX2->text = offer.multiplier;
    // An offer with a multiplier shows the one badge and an offer without shows the other, never
    // both. This one also needs its text, or it would stand there empty.
    if (goOff) goOff->SetActive(textOff && offer.multiplier.empty());
    if (textOff) textOff->text = Language::Fill("{0}%\n{1}", {offer.discount, Language::Translate("off_sale")});
    PackTexts::ShowDiamonds(*PurchaseData, *diamondsText);
    PackTexts::ShowLives(*PurchaseData, *lives, *livesText);
    for (const Ref<BoosterIcoText>& icon : boosterIcos) icon->Show(*PurchaseData);
    PackTexts::ShowPrice(PurchaseData, *purchasePriceText, *purchaseButton, clicks_);
}

void SpecialOfferItem::OnFrame() {
    auto offers = App::Controllers().iapDataController;
    bool runs = PurchaseData && offers && offers->ActiveSpecialOffer().offer && offers->SpecialOffersData();
    if (!runs) return Object().SetActive(false);
    TimeSpan left = offers->OfferEnd() - ServerTime::UtcNow();
    textTimer->text = TimeLeftText(left);
}

void SpecialOfferDialogItem::Init(std::shared_ptr<StorePurchaseData> entry, const SpecialOffer& offer) {
    // The move leaves entry empty, so what follows reads PurchaseData instead.
    SpecialOfferItem::Init(std::move(entry), offer);
    // The labels are optional and ShowPrices doesn't check them, so this return must stand before
    // both the call and the subscription.
    if (offer.packType == kPackWithoutPrices || !textOldPrice || !textNewPrice) return;
    ShowPrices();
    App::Controllers().store->InitializeSuccess.Add(this, [this] { ShowPrices(); });
}

void SpecialOfferDialogItem::ShowPrices() const {
    const StoreController& store = *App::Controllers().store;
    textNewPrice->text = store.GetLocalizedPriceString(PurchaseData->storeId);
    // The old price goes by the offer's discount and product, the new one by the pack's store id.
    textOldPrice->text = store.GetLocalizedOldPriceString(Offer.discount, Offer.product);
}
