/*
 * Shows one starter pack with its price and closes when the pack's time is over or something is
 * bought. OnInitialize and UpdatePack both draw through ShowPack, the second whenever the store
 * has been initialised while the dialog exists. The purchase subscription lives from OnShowEnd to
 * OnHideEnd.
 */
#include "shop/offers/StarterPackDialog.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "notifications/NotificationCenter.h"
#include "shop/offers/NoPaidStartPackOfferItem.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/StoreController.h"

COMPONENT(StarterPackDialog, BaseDialog)
    .Needs("closeButton", &StarterPackDialog::closeButton)
    .Needs("pack", &StarterPackDialog::pack)
    .Needs("buyButtonPriceText", &StarterPackDialog::buyButtonPriceText)
    .Needs("descriptionPriceText", &StarterPackDialog::descriptionPriceText)
    .Needs("noAdsObject", &StarterPackDialog::noAdsObject);

void StarterPackDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    App::Controllers().store->InitializeSuccess.Add(this, [this] { UpdatePack(); });
}

// The configuration may have changed it, and the purchase service tell another price.
void StarterPackDialog::UpdatePack() {
    const StarterPacksController& packs = *App::Controllers().starterPacksController;
    auto current = packs.TryGetCurrentOffer();
    // Only the same pack is refreshed. If another one runs by now, the dialog keeps the data it
    // was opened with.
    if (current && current->id == contextData.id) contextData = std::move(*current);
    if (!packs.GetPurchaseDataFromPack(contextData)) return Close();  // a special offer has taken its product
    ShowPack();
}

void StarterPackDialog::OnInitialize() {
    ShowPack();
    noAdsObject->SetActive(!UserData::IsPaidUser() && App::Models().remoteConfig->showNoAdsBadge);
    NotificationCenter::Instance().specialSeenButNotPurchased = true;
}

void StarterPackDialog::ShowPack() {
    pack->Initialize(contextData);
    bool isPriceOnButton = contextData.type == StarterPackType::StarterPack2;
    // The button's text has to be copied before it is replaced below, or the description would
    // show the button's caption in place of the price.
    descriptionPriceText->text = buyButtonPriceText->text;
    descriptionPriceText->Object().SetActive(!isPriceOnButton);
    if (!isPriceOnButton) buyButtonPriceText->text = Language::Translate("OFFER_BUY_BUTTON_TEXT");
}

void StarterPackDialog::OnFrame() {
    BaseDialog::OnFrame();
    if (App::Controllers().starterPacksController->GetExpireTime(contextData) <= TimeSpan()) Close();
}

void StarterPackDialog::OnShowEnd() {
    BaseDialog::OnShowEnd();
    // The product id is ignored: whatever purchase succeeds while this is shown clears the flag
    // that OnInitialize has set.
    purchase_ += App::Controllers().store->PurchaseSucceedEvent.Add(this, [this](const std::string&) {
        NotificationCenter::Instance().specialSeenButNotPurchased = false;
        Close();
    });
}

void StarterPackDialog::OnHideEnd() {
    // Pairs with OnShowEnd, so that a dialog shown again doesn't react twice to one purchase.
    purchase_.End();
    BaseDialog::OnHideEnd();
}
