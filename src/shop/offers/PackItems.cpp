/*
 * Rebuilds the row of a pack's items from its awards, one copy of the template for each award
 * except diamonds.
 */
#include "shop/offers/PackItems.h"

#include "app/rewards/PrizeViews.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "shop/items/ItemHelper.h"

COMPONENT(PackItems, Component).Needs("itemTemplate", &PackItems::itemTemplate);

void PackItems::Show(const std::vector<Award>& awards) {
    for (SceneObject* old : Object().Children()) old->Destroy();
    for (const Award& award : awards) {
        // Diamonds have a label of their own in the pack's view.
        if (award.type == ItemType::Diamonds) continue;
        auto& item = *itemTemplate->Copy(&Object()).Get<GiftPanel>();
        item.SetItem(std::make_shared<Award>(award));
        bool isTime = ItemHelper::IsTimedItem(award.type);
        std::string text = award.localizedCount.value_or("");
        // A localized count wins over the number; a missing one and an empty one are treated
        // alike. Otherwise the number is formatted, with an "x" for items that aren't timed.
        item.SetCounter(text.empty() ? ItemHelper::FormatItemCount(award.type, award.count, isTime ? "" : "x") : text);
    }
}
