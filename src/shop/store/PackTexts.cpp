/*
 * Fills the labels of a pack's view from its item counts, and joins its price label and button to
 * the store. The caller owns the subscriptions and should pass the same ones at each filling,
 * since ShowPrice ends them before it adds new ones.
 */
#include "shop/store/PackTexts.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/items/ItemHelper.h"
#include "shop/store/StoreController.h"

void PackTexts::ShowDiamonds(const StorePurchaseData& pack, Label& text) {
    int count = pack.CountOf(ItemType::Diamonds);
    text.Object().SetActive(count > 0);
    text.text = TextUtils::FormatDiamonds(count);
}

void PackTexts::ShowLives(const StorePurchaseData& pack, SceneObject& lives, Label& text) {
    int minutes = pack.CountOf(ItemType::LivesUnlimited);
    lives.SetActive(minutes > 0);
    text.text = ItemHelper::FormatItemCount(ItemType::LivesUnlimited, minutes, "");
}

void PackTexts::ShowPrice(const std::shared_ptr<StorePurchaseData>& pack, Label& text, Button& button,
                          Subscriptions& clicks) {
    StoreController& store = *App::Controllers().store;
    auto showPrice = [pack, &text] { text.text = pack->LocalizedPrice(); };
    showPrice();
    // Without this, a view filled with a second pack would buy the first one too at a tap.
    clicks.End();
    clicks += store.InitializeSuccess.Add(&text, showPrice);
    clicks += button.OnClick.Add(&button, [pack] { App::Controllers().store->Purchase(pack); });
}
