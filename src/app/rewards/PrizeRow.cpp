/*
 * Makes a copy of the template for each award and lets the copies appear one after the other. The
 * callback is handed to the last prize, or called at once when there are no awards.
 */
#include "app/rewards/PrizeRow.h"

#include "app/rewards/PrizeViews.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "shop/items/ItemHelper.h"

COMPONENT(PrizeRow, Component).Needs("prizeTemplate", &PrizeRow::prizeTemplate);

namespace {

constexpr float kBetweenPrizes = 0.1f;
constexpr size_t kPrizesInFullSize = 3;
constexpr float kSizeOfMore = 0.8f;

}  // namespace

void PrizeRow::Show(const std::vector<Award>& awards, const std::function<void()>& onShown) {
    if (awards.empty() && onShown) onShown();
    for (size_t i = 0; i < awards.size(); ++i) {
        auto& prize = *prizeTemplate->Copy(&Object()).Get<GiftPanel>();
        prize.SetItem(std::make_shared<Award>(awards[i]));
        prize.goCounter->SetActive(awards[i].count > 0);
        prize.SetCounter(ItemHelper::FormatItemCount(awards[i].type, awards[i].count, "+"));
        // Up to three prizes keep their full size; from four on each is shown at 0.8.
        if (awards.size() > kPrizesInFullSize) prize.SetScale(kSizeOfMore);
        // The prizes start at 0 s, 0.1 s, 0.2 s and so on; those before the last get an empty
        // callback, so onShown is handed on just once.
        prize.ShowElement(static_cast<float>(i) * kBetweenPrizes,
                          i + 1 == awards.size() ? onShown : std::function<void()>());
    }
}
