/*
 * Fills a prize view from an award or a transaction and makes it pop in. SetItem comes first and
 * hands the item's type to the icons; ShowElement then starts the animation and passes on the
 * callback for its end. Both kinds of prize share PopIn and the tween it leaves in popIn_, which
 * ShowElement completes before it starts another.
 */
#include "app/rewards/PrizeViews.h"

#include <utility>

#include "app/rewards/ItemIconSelector.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "shop/items/ItemTransaction.h"

COMPONENT(PrizeView, Component)
    .Needs("icons", &PrizeView::icons)
    .Needs("goCounter", &PrizeView::goCounter)
    .Needs("textCounter", &PrizeView::textCounter);
COMPONENT(GiftPanel, PrizeView).Needs("container", &GiftPanel::container);
COMPONENT(EndDayPrize, PrizeView).Needs("imageUnlimited", &EndDayPrize::imageUnlimited);

namespace {

constexpr float kGrowSeconds = 0.5f;
constexpr float kSettleSeconds = 0.2f;
constexpr float kOvershoot = 1.2f;

}  // namespace

void PrizeView::SetCounter(const std::string& text) const { textCounter->text = text; }

void PrizeView::SetCounter(bool active, int count, const std::string& customFormat) const {
    goCounter->SetActive(active);
    SetCounter(Language::Fill(customFormat.empty() ? "{0}" : customFormat, {count}));
}

void PrizeView::PopIn(Vec3 scale, float delay, std::function<void()> onFinish) {
    SetActive(true);
    // The size is zero before the delay begins, so the view is active but can't be seen while it
    // waits. For a scale of 1 it then grows to 1.2 in 0.5 seconds and shrinks back to 1 in 0.2.
    Place().SetLocalScale(0);
    Sequence sequence = Sequence::Create();
    sequence.InRealTime();  // also while a level is paused
    if (delay > 0) sequence.Interval(delay);
    sequence.Append(Tween::Scale(Place(), scale * kOvershoot, kGrowSeconds));
    sequence.Append(Tween::Scale(Place(), scale, kSettleSeconds));
    sequence.OnComplete(std::move(onFinish));
    popIn_ = sequence;
}

void GiftPanel::SetItem(std::shared_ptr<Award> award) {
    item_ = std::move(award);
    icons->Initialize(item_->type);
}

void GiftPanel::SetScale(float scale) const {
    // Relative to the present scale: 0.5 given twice leaves a quarter of the size.
    container->transform.SetLocalScale(container->transform.LocalScale() * scale);
}

void GiftPanel::ShowElement(float delay, std::function<void()> onFinish) {
    popIn_.Complete();  // one that is still growing isn't as large as it should be
    // The scale is read as an argument, before PopIn sets it to zero.
    PopIn(Place().LocalScale(), delay, std::move(onFinish));
}

void EndDayPrize::SetItem(std::shared_ptr<ItemTransaction> item) {
    item_ = std::move(item);
    bool isUnlimited = item_->itemType == ItemType::LivesUnlimited;
    imageUnlimited->SetActive(isUnlimited);
    SetSprite(item_->itemType);
    int count = item_->count.Value();
    // A count of zero or less hides the counter. For unlimited lives the translated unit follows
    // the number directly, without a space.
    SetCounter(count > 0, count, isUnlimited ? "{0}" + Language::Translate("min") : "");
}

void EndDayPrize::SetSprite(ItemType itemType) const { icons->Initialize(itemType); }

void EndDayPrize::ShowElement(float delay, std::function<void()> onFinish) {
    popIn_.Complete();
    PopIn({1, 1, 1}, delay, std::move(onFinish));
}
