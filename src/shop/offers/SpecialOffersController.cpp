#include "shop/offers/SpecialOffersController.h"

#include "app/AppPart.h"

APP_PART(SpecialOffersController);

std::shared_ptr<const IAPSaleData> SpecialOffersController::GetCurrentAwesomeDeal() const { return nullptr; }

AwesomeDealDialog* SpecialOffersController::ShowAwesomeDealDialog(std::function<void()> /*closeAction*/,
                                                                  bool /*autoShown*/) {
    return nullptr;
}

BaseDialog* SpecialOffersController::ShowPreferredSpecialOffer(std::function<void()> /*closeAction*/,
                                                               bool /*autoShown*/) {
    return nullptr;
}

bool SpecialOffersController::ShowSpecialOfferOnDefeat(const std::function<void()>& closeAction) {
    if (closeAction) closeAction();
    return false;
}
