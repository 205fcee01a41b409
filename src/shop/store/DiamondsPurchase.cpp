/*
 * Takes diamonds for a dialog and calls back once they are paid. Start puts Pay behind the check,
 * and while the dialog lives each result finishes that check, directly or through OpenShop.
 */
#include "shop/store/DiamondsPurchase.h"

#include <utility>

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "shop/store/StoreController.h"
#include "views/UIManager.h"
#include "views/dialogs/OkDialog.h"

void DiamondsPurchase::Start(int price, StatisticLogLocations location, std::function<void()> paid) {
    check_.Start([this, price, location, paid = std::move(paid)] { Pay(price, location, paid); }, false);
}

void DiamondsPurchase::Pay(int price, StatisticLogLocations location, const std::function<void()>& paid) {
    using Result = UseDiamondsCallbackResult;
    SyncedDiamonds& wallet = *App::Models().user->coins;
    // Whoever has too few by the shown balance goes to the shop without a request to the wallet.
    if (wallet.ViewValue() < price) return OpenShop(location);
    wallet.UseDiamonds(price, [this, dialog = dialog_, location, paid](Result result) {
        if (result == Result::Success || result == Result::NoInternet) {
            App::Controllers().statisticController->LogDiamondsSpent();
            paid();
        }
        // Members may be used only below this test, since this object may be gone together with
        // its dialog. The steps above need none.
        if (!dialog) return;
        if (result == Result::NotEnought) return OpenShop(location);
        check_.Finish();
        if (result == Result::Error) UIManager::OpenDialog<NoInternetDialog>();
    });
}

void DiamondsPurchase::OpenShop(StatisticLogLocations location) {
    check_.Finish();
    App::Controllers().store->OpenForMissingDiamonds(location);
}
