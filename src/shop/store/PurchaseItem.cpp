/*
 * Fills one shop entry from its pack and keeps the countdown of a deal running. OnInitialize takes
 * the current deal only if it is for this very pack, and OnFrame then renews the time while
 * awesomeDeal_ is set. When the time is up, ShowDeal takes the badge away and clears awesomeDeal_,
 * which ends the countdown until the entry is filled again.
 */
#include "shop/store/PurchaseItem.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/config/IAPSaleData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/store/PackTexts.h"
#include "views/text/TimeLeftText.h"

COMPONENT(PurchaseItem, Component)
    .Needs("icons", &PurchaseItem::icons)
    .Needs("countText", &PurchaseItem::countText)
    .Needs("purchaseButton", &PurchaseItem::purchaseButton)
    .Needs("priceLabel", &PurchaseItem::priceLabel)
    .Needs("awesomeDealBadge", &PurchaseItem::awesomeDealBadge)
    .Needs("awesomeDealDiscountText", &PurchaseItem::awesomeDealDiscountText)
    .Needs("awesomeDealTimerText", &PurchaseItem::awesomeDealTimerText);

void PurchaseItem::TurnButton(bool on) { purchaseButton->SetEnabled(on); }

void PurchaseItem::OnInitialize() {
    // An entry without a pack hides, and everything after the return may rely on contextData.
    Object().SetActive(contextData != nullptr);
    if (!contextData) return;
    // The count is that of the first item in the pack; a pack without items shows zero.
    int count = contextData->items.empty() ? 0 : contextData->items.begin()->second;
    countText->text = TextUtils::FormatDiamonds(count);
    PackTexts::ShowPrice(contextData, *priceLabel, *purchaseButton, clicks_);
    for (const auto& [type, icon] : icons) icon->SetActive(type == contextData->purchaseType);
    auto deals = App::Controllers().specialOffers;
    awesomeDeal_ = deals ? deals->GetCurrentAwesomeDeal() : nullptr;
    if (awesomeDeal_ && awesomeDeal_->product != contextData->storeId) awesomeDeal_ = nullptr;
    awesomeDealBadge->SetActive(awesomeDeal_ != nullptr);
    if (!awesomeDeal_) return;
    awesomeDealDiscountText->text = Language::Fill("-{0}%", {awesomeDeal_->discount});
    ShowDeal();
}

void PurchaseItem::OnFrame() {
    DataContextItem::OnFrame();
    if (awesomeDeal_) ShowDeal();
}

void PurchaseItem::ShowDeal() {
    TimeSpan left = awesomeDeal_->endDate - ServerTime::UtcNow();
    // Less than one millisecond counts as over, so no negative time is shown.
    if (left.TotalMilliseconds() >= 1) {
        awesomeDealTimerText->text = TimeLeftText(left);
        return;
    }
    awesomeDealBadge->SetActive(false);
    awesomeDeal_ = nullptr;
}
