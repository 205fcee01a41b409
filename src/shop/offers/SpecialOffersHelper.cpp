/*
 * Works the price before a discount back from the store's current price, then rounds it to end
 * like a shop price.
 */
#include "shop/offers/SpecialOffersHelper.h"

#include <cmath>

#include "app/App.h"
#include "app/AppControllers.h"
#include "shop/store/PriceText.h"
#include "shop/store/StoreController.h"

namespace {

constexpr double kFromWhole = 100;
constexpr double kStillBelow = 0.2 + 1e-9;  // 4.20 counts as that, whatever its last binary digit

}  // namespace

std::string SpecialOffersHelper::GetOldPrice(const std::string& storeId, float discount) {
    const StoreController& store = *App::Controllers().store;
    double price = store.GetLocalizedPrice(storeId);
    // At 100 percent the division below would be by zero. Written this way round, the test turns
    // away NaN too.
    if (price <= 0 || !(discount > 0 && discount < 100)) return "";
    // At 2.99 with 40 percent off this is 4.98, shown as 4.99.
    return PriceText(store.GetLocalizedPriceString(storeId), price)
        .Replace(RoundPrice(price * 100 / (100 - static_cast<double>(discount))));
}

// 149.50 and 150.50 give 150, 4.21 gives 4.99, and 4.20 gives 3.99.
double SpecialOffersHelper::RoundPrice(double price) {
    if (price >= kFromWhole) return std::nearbyint(price);
    double whole = std::floor(price);
    return price - whole > kStillBelow ? whole + 0.99 : whole - 0.01;
}
