/*
 * Lets a tester bring up a sale by tapping a button, without waiting for its usual conditions. The
 * product type set on the button chooses between a starter pack, a special offer and the pot;
 * other types do nothing.
 */
#include "shop/store/TestPushSaleButton.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "events/pot/GoldenPotEventDialog.h"
#include "events/pot/GoldenPotManager.h"
#include "shop/catalogue/StoreData.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/StarterPacksController.h"
#include "views/UIManager.h"

COMPONENT(TestPushSaleButton, Component).Field("pushSaleProductId", &TestPushSaleButton::pushSaleProductId);

namespace {

// Does nothing when there are no starter pack offers or none has this id.
void ShowStarterPackOfId(int id) {
    StarterPacksController& controller = *App::Controllers().starterPacksController;
    if (!controller.StarterPacksOffers()) return;
    const std::vector<StarterPackData>& packs = controller.StarterPacksOffers()->packs;
    auto pack = std::ranges::find(packs, id, &StarterPackData::id);
    if (pack != packs.end()) controller.ShowStarterPack(*pack, false);
}

void ShowPot() {
    GoldenPotGameEventModel model = App::GoldenPotManager()->Model();
    // Without a running event, made-up limits take its place, so the dialog can still be opened.
    if (!model.IsOn()) model = {.maxValue = 12000, .minValue = 6500};
    // The getter holds its own copy of the amount, so it outlives this function. The pot's pack is
    // thereby worth the minimum, the same amount that the dialog shows as current.
    App::Models().store->AddPotDiamondsGetter([diamonds = model.minValue] { return diamonds; });
    if (auto* dialog = UIManager::OpenDialog<GoldenPotEventDialog>())
        dialog->Initialize({.current = model.minValue,
                            .max = model.maxValue,
                            .middle = model.minValue,
                            .state = PotState::MinValueCollected});
}

}  // namespace

void TestPushSaleButton::OnEnable() {
    clicks_ += Get<Button>()->OnClick.Add(this, [this] { PushSale(); });
}

void TestPushSaleButton::PushSale() const {
    using enum StorePurchaseType;
    // The distance from the first value of a group becomes the id or index, starting at 0: with
    // consecutive values, StarterPack3 gives 2 and SpecialOffer4 gives 3.
    int number = static_cast<int>(pushSaleProductId);
    if (pushSaleProductId >= StarterPack1 && pushSaleProductId <= StarterPack3)
        ShowStarterPackOfId(number - static_cast<int>(StarterPack1));
    else if (pushSaleProductId >= SpecialOffer1 && pushSaleProductId <= SpecialOffer10)
        App::Controllers().iapDataController->ForceSetSpecialOffer(number - static_cast<int>(SpecialOffer1));
    else if (pushSaleProductId == PotEventPack)
        ShowPot();
}
