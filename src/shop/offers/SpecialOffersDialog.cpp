/*
 * Runs the buttons of an offer dialog: one starts the purchase, the other closes. Each frame
 * refreshes the remaining time. A purchase is followed through two store events held together in
 * purchase_, and whichever comes first ends both subscriptions.
 */
#include "shop/offers/SpecialOffersDialog.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "notifications/NotificationCenter.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/store/StoreController.h"

COMPONENT(SpecialOffersDialog, BaseDialog)
    .Needs("expireText", &SpecialOffersDialog::expireText)
    .Needs("oldPriceText", &SpecialOffersDialog::oldPriceText)
    .Needs("newPriceText", &SpecialOffersDialog::newPriceText)
    .Needs("buyButton", &SpecialOffersDialog::buyButton)
    .Needs("closeButton", &SpecialOffersDialog::closeButton);

void SpecialOffersDialog::OnWake() {
    AddController(*buyButton, [this] { OnBuyClick(); });
    AddController(*closeButton, [this] { Close(); });
}

void SpecialOffersDialog::OnFrame() {
    BaseDialog::OnFrame();
    SetExpireText();
}

void SpecialOffersDialog::Close() {
    // A second click while the dialog is closing must not run the close action again.
    if (IsClosing()) return;
    if (onCloseAction) onCloseAction();
    BaseDialog::Close();
}

void SpecialOffersDialog::OnBuyClick() {
    StoreController& store = *App::Controllers().store;
    // Set before the purchase starts, so that it is already in place when the store handles it.
    store.currentPurchaseLocation =
        autoShown ? StatisticLogLocations::SPECIAL_OFFER_AUTOSHOW : StatisticLogLocations::SPECIAL_OFFER_ICON;
    // Drops what an earlier click left behind; otherwise repeated clicks would pile up handlers.
    purchase_.End();
    purchase_ += store.PurchaseFailedEvent.Add(this, [this](PurchaseFailureReason) { purchase_.End(); });
    purchase_ += store.PurchaseSucceedEvent.Add(this, [this](const std::string&) {
        purchase_.End();
        // Only a success clears this mark. After a failure it stays as it was.
        NotificationCenter::Instance().specialSeenButNotPurchased = false;
    });
    // Comes last, so that both handlers are in place even if the store answers during the call.
    store.Purchase(PurchaseData());
}
