/*
 * Opens the dialog of the awesome deal and keeps its availability up to date. A routine has the
 * shared offers data check the deal at intervals, and that data tells its listeners about changes.
 * The dialog opens along two paths: ShowPreferredSpecialOffer opens it whenever a deal is
 * available, while ShowAwesomeDealDialog wraps it with a flag that allows one showing in each run.
 * The defeat path goes through the second.
 */
#include "shop/offers/SpecialOffersController.h"

#include <utility>

#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "data/AppData.h"
#include "data/config/IAPSaleData.h"
#include "foundation/pools/CoroutinerSingleton.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOffersData.h"
#include "views/UIManager.h"

APP_PART(SpecialOffersController);

namespace {

constexpr float kBetweenLooks = 2;

}  // namespace

SpecialOffersController::SpecialOffersController() {
    CoroutinerSingleton::Instance().AddCoroutine(WatchAvailability());
}

// Whoever shows the deal hears when it comes and goes.
Routine SpecialOffersController::WatchAvailability() {
    // The loop has no end of its own. It makes a deal that starts or runs out noticed even when
    // nobody asks for it.
    while (true) {
        co_yield Seconds{kBetweenLooks};
        Models().specialOffers->UpdateAwesomeDealAvailability();
    }
}

std::shared_ptr<const IAPSaleData> SpecialOffersController::GetCurrentAwesomeDeal() const {
    SpecialOffersData& offers = *Models().specialOffers;
    // Asking checks the deal afresh instead of relying on the last look, so this call can itself
    // raise the availability event.
    return offers.AwesomeDealAvailableForUser() ? offers.awesomeDeal : nullptr;
}

AwesomeDealDialog* SpecialOffersController::ShowPreferredSpecialOffer(std::function<void()> closeAction,
                                                                      bool autoShown) {
    auto deal = GetCurrentAwesomeDeal();
    if (!deal) return nullptr;
    auto* dialog = UIManager::OpenDialog<AwesomeDealDialog>();
    dialog->Initialize(std::move(deal));
    // The action is handed over only once a dialog exists. Without a deal it is dropped uncalled,
    // and the caller has to go on by itself.
    dialog->onCloseAction = std::move(closeAction);
    dialog->autoShown = autoShown;
    return dialog;
}

AwesomeDealDialog* SpecialOffersController::ShowAwesomeDealDialog(std::function<void()> closeAction, bool autoShown) {
    if (awesomeDealWasShownInCurrentSession_) return nullptr;
    AwesomeDealDialog* dialog = ShowPreferredSpecialOffer(std::move(closeAction), autoShown);
    // Only a dialog that really opened uses up the showing. A try without a deal leaves the flag
    // false, so a deal that comes later in the run can still be shown.
    awesomeDealWasShownInCurrentSession_ = dialog != nullptr;
    return dialog;
}

bool SpecialOffersController::ShowSpecialOfferOnDefeat(const std::function<void()>& closeAction) {
    // The action is passed as a copy, so it can still be called below when no dialog opens. It
    // runs either on closing or right here, not both.
    if (ShowAwesomeDealDialog(closeAction, false)) return true;
    if (closeAction) closeAction();
    return false;
}

std::optional<CurrentDeal> SpecialOffersController::DealOnRecord() const {
    auto deal = GetCurrentAwesomeDeal();
    if (!deal) return {};
    // The record takes the deal's own price, not the catalogue's, and the purchase type by its
    // name.
    return CurrentDeal{.product = deal->product,
                       .purchaseType = std::string(EnumName(Models().store->GetPurchaseType(deal->product))),
                       .newPrice = json_help::Shortest(deal->newPrice)};
}
