/*
 * Presents a discounted pack from the sale data, with the contents taken from the catalogue entry
 * of the same product. OnInitialize() finds that entry and keeps it in storeData_, which the price
 * display and PurchaseData() then use. Prices are written at once and again when the store reports
 * that it is initialised.
 */
#include "shop/offers/AwesomeDealDialog.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/AppData.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"
#include "notifications/NotificationCenter.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/SpecialOffersHelper.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"
#include "views/text/TimeLeftText.h"

COMPONENT(AwesomeDealDialog, SpecialOffersDialog)
    .Needs("coinsCount", &AwesomeDealDialog::coinsCount)
    .Needs("dealText", &AwesomeDealDialog::dealText)
    .Needs("icons", &AwesomeDealDialog::icons);

void AwesomeDealDialog::OnInitialize() {
    const IAPSaleData& deal = *contextData;
    SetExpireText();
    NotificationCenter::Instance().specialSeenButNotPurchased = true;
    storeData_ = App::Models().store->GetDataById(deal.product);
    if (!storeData_ || storeData_->items.empty()) {
        Log::Warning("Wrong Awesome deal product id!!!");
        // The return below has to come before ShowPrices() and its subscription, since both need
        // storeData_. The player gets a message in place of the closed dialog.
        UIManager::CloseDialog<InstantTransition>(this, 0);
        OkDialog::Tell(LocalizationFieldKey::not_available_purch);
        return;
    }
    coinsCount->text = TextUtils::FormatDiamonds(storeData_->items.begin()->second);
    ShowPrices();
    App::Controllers().store->InitializeSuccess.Add(this, [this] { ShowPrices(); });
    dealText->text = Language::Fill("{0}%", {deal.discount});
    // Shows the icon named like the pack's purchase type and hides the others.
    for (SceneObject* icon : icons->Children()) icon->SetActive(icon->Name() == EnumName(storeData_->purchaseType));
}

void AwesomeDealDialog::ShowPrices() const {
    const IAPSaleData& deal = *contextData;
    newPriceText->text = storeData_->LocalizedPrice();
    std::string usual = App::Controllers().store->GetLocalizedUsualPriceString(deal.product);
    // Without a usual price from the store, the old one is worked out from the discount: a new
    // price of 3 and an old one of 4 give 100 - 300 / 4 = 25 percent.
    if (usual.empty())
        usual = SpecialOffersHelper::GetOldPrice(deal.product, 100 - deal.newPrice * 100 / deal.oldPrice);
    oldPriceText->text = usual;
}

void AwesomeDealDialog::SetExpireText() {
    // The time left is measured against ServerTime, the same clock for each refresh.
    expireText->text = TimeLeftText(contextData->endDate - ServerTime::UtcNow());
}
