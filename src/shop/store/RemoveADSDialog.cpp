/*
 * Puts the dialog into the queue when the ads controller makes its offer, and leads from there to
 * the shop.
 */
#include "shop/store/RemoveADSDialog.h"

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "shop/store/StoreController.h"
#include "views/DialogsQueue.h"
#include "views/transitions/AnimateTransition.h"

COMPONENT(RemoveADSDialog, BaseDialog)
    .Needs("buttonClose", &RemoveADSDialog::buttonClose)
    .Needs("buttonGoToShop", &RemoveADSDialog::buttonGoToShop);

void RemoveADSDialog::Init() {
    // The listener has no owner, since Init is static and no dialog need exist yet; the inner
    // function opens one only when the queue calls it.
    App::Controllers().ads->OnOfferRemoveAds.Add(nullptr, [](DialogsQueueBaseController& queue) {
        queue.Add<RemoveADSDialog>([] { return UIManager::OpenDialog<RemoveADSDialog>(); });
    });
}

void RemoveADSDialog::OnWake() {
    AddController(*buttonClose, [this] { Close(); });
    AddController(*buttonGoToShop, [this] { GoToShop(); });
}

void RemoveADSDialog::GoToShop() {
    Close();
    App::Controllers().store->OpenStoreDialog(StatisticLogLocations::REMOVE_ADS_DIALOG);
}

void RemoveADSDialog::Close() { BaseDialog::Close<AnimateTransition>(); }
