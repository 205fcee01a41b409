/*
 * Looks up the pack of its purchase type afresh on each call, so while the store has none, Show
 * and Start do nothing.
 */
#include "shop/store/PackPurchase.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "engine/ui/Label.h"
#include "shop/catalogue/StoreData.h"
#include "shop/items/ItemHelper.h"
#include "shop/store/StoreController.h"

std::shared_ptr<StorePurchaseData> PackPurchase::Pack() const { return App::Models().store->GetDataByType(type_); }

void PackPurchase::Show(Label& price, Label& time) const {
    auto pack = Pack();
    if (!pack) return;
    price.text = pack->LocalizedPrice();
    time.text = ItemHelper::FormatItemCount(item_, pack->CountOf(item_), "");
}

void PackPurchase::Start(StatisticLogLocations location) {
    auto pack = Pack();
    if (!pack) return;
    StoreController& store = *App::Controllers().store;
    // A second Start replaces the earlier subscription instead of adding to it.
    bought_.End();
    // The id is copied and compared, so the purchase of another product leaves the dialog open.
    bought_ += store.PurchaseSucceedEvent.Add([this, id = pack->storeId](const std::string& product) {
        if (product == id) dialog_.Close();
    });
    store.currentPurchaseLocation = location;
    store.Purchase(pack);
}
