/*
 * Shows one offer: SetData fills it in and switches it on, and OnFrame then counts down until the
 * end date has passed and switches it off.
 */
#include "screens/map/SpecialOfferIcon.h"

#include <utility>

#include "backend/ServerTime.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "views/text/TimeLeftText.h"

COMPONENT(SpecialOfferIcon, Component)
    .Needs("timeText", &SpecialOfferIcon::timeText)
    .Needs("discountText", &SpecialOfferIcon::discountText)
    .Needs("offerButton", &SpecialOfferIcon::offerButton);

void SpecialOfferIcon::SetData(const Date& expireDate, int discount, std::function<void()> clickAction,
                               bool useUTCTime) {
    expireDate_ = expireDate;
    useUTCTime_ = useUTCTime;
    discountText->text = Language::Fill("-{0}%", {discount});
    // Without this, a second SetData would leave the old action on the button beside the new one.
    click_.End();
    click_ += offerButton->OnClick.Add(this, std::move(clickAction));
    Object().SetActive(true);
    // After SetActive, so that an offer already over hides at once.
    OnFrame();
}

void SpecialOfferIcon::OnFrame() {
    TimeSpan left = expireDate_ - (useUTCTime_ ? ServerTime::UtcNow() : ServerTime::Now());
    if (left < TimeSpan()) return Object().SetActive(false);
    timeText->text = TimeLeftText(left);
}
