/*
 * Shows the look that fits the offered pack and keeps the dialog open while that offer runs.
 * OnInitialize picks the look from the context data, which must be set by then, and OnShowEnd
 * marks and logs the welcome. A purchase, a change of screen or the end of the offer, which
 * OnFrame watches for, closes it.
 */
#include "shop/offers/SpecialOffersPaidDialog.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/offers/IAPDataController.h"
#include "shop/store/SpecialOfferItem.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"

COMPONENT(SpecialOffersPaidDialog, BaseDialog)
    .Needs("closeButton", &SpecialOffersPaidDialog::closeButton)
    .Needs("items", &SpecialOffersPaidDialog::items);

namespace {

constexpr const char* kMapScreen = "MainMenuScreen";

IAPDataController& Offers() { return *App::Controllers().iapDataController; }

}  // namespace

void SpecialOffersPaidDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    App::Controllers().store->PurchaseSucceedEvent.Add(this, [this](const std::string& productId) {
        // Other products can be bought meanwhile, so the id decides whether this offer is done.
        if (productId == contextData.offer.product) Close();
    });
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string& screen) {
        if (screen == kMapScreen) return;
        Offers().WellcomeMissed();
        ForceClose();
    });
}

void SpecialOffersPaidDialog::OnInitialize() {
    bool isShown = false;
    for (const Ref<SpecialOfferDialogItem>& item : items) {
        // The first item with the right packType wins. A second one with the same type stays
        // hidden, and without a match all are hidden.
        bool suits = !isShown && item->packType == contextData.offer.packType;
        item->Object().SetActive(suits);
        if (suits) item->Init(contextData.storePurchaseData, contextData.offer);
        isShown |= suits;
    }
}

void SpecialOffersPaidDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    // An offer already marked as welcomed is neither marked nor logged again.
    if (Offers().ActiveSpecialOffer().wellcomeShowed) return;
    Offers().WellcomeShowed();
    // Counts from one: SpecialOffer1 gives 1, and the type two places after it gives 3.
    int number = static_cast<int>(contextData.storePurchaseData->purchaseType) -
                 static_cast<int>(StorePurchaseType::SpecialOffer1) + 1;
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::SpecialOfferNews,
                                                              "SpecialOffer" + std::to_string(number));
}

void SpecialOffersPaidDialog::OnFrame() {
    DataContextDialog::OnFrame();
    if (!Offers().ActiveSpecialOffer().offer || !Offers().SpecialOffersData()) Close();
}
