#include "screens/gifts/LevelUpGiftDialog.h"

#include "app/rewards/PrizeViews.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/sound/TableSounds.h"
#include "shop/items/ItemHelper.h"
#include "views/animated/FireworksAnimation.h"
#include "views/text/TMPTextAnimation.h"

COMPONENT(LevelUpGiftDialog, BaseView)
    .Needs("gift", &LevelUpGiftDialog::gift)
    .Needs("closedGift", &LevelUpGiftDialog::closedGift)
    .Needs("openGift", &LevelUpGiftDialog::openGift)
    .Needs("content", &LevelUpGiftDialog::content)
    .Needs("rewardText", &LevelUpGiftDialog::rewardText)
    .Needs("fireworks", &LevelUpGiftDialog::fireworks)
    .Needs("prizes", &LevelUpGiftDialog::prizes)
    .Needs("prizeTemplate", &LevelUpGiftDialog::prizeTemplate)
    .Needs("tapToClose", &LevelUpGiftDialog::tapToClose);

namespace {

constexpr float kFlightSpeed = 1600;
constexpr float kSpacingOfWay = 40;
constexpr float kBend = 0.75f;
constexpr float kBeforePrizes = 0.5f;
constexpr float kBetweenPrizes = 0.1f;
constexpr size_t kPrizesInFullSize = 3;
constexpr float kSizeOfMore = 0.8f;

}  // namespace

void LevelUpGiftDialog::OnWake() {
    AddController(*tapToClose, [this] { OnBackButton(); });
    tapToClose->Object().SetActive(false);
    content->SetActive(false);
    openGift->SetActive(false);
    fireworks->SetActive(false);
}

void LevelUpGiftDialog::OnInitialize() { Start(ShowGift()); }

Routine LevelUpGiftDialog::ShowGift() {
    co_yield FlyIn();
    PlaySound(&UISounds::starChestFullOpen);
    closedGift->SetActive(false);
    openGift->SetActive(true);
    content->SetActive(true);
    rewardText->Play();
    fireworks->SetActive(true);
    co_yield RealSeconds{kBeforePrizes};
    ShowPrizes();
}

Tween LevelUpGiftDialog::FlyIn() {
    Transform& place = gift->transform;
    const Ref<SceneObject>& start = contextData.giftStartTransform;
    if (!start) return Tween::Scale(place, 1, 0);
    Vec3 from = start->transform.Position();
    Vec3 to = place.Position();
    float size = start->transform.Size().y * start->transform.Scale().y / (place.Size().y * place.Scale().y);
    start->SetActive(false);
    place.SetPosition(from);
    place.SetLocalScale(size);
    Bezier way{.p1 = from,
               .p2 = to,
               .c1 = {to.x + (from.x - to.x) * kBend, to.y},
               .c2 = {from.x, from.y + (to.y - from.y) * kBend}};
    Tween flight = MoveByBezier(place, way, kFlightSpeed, kSpacingOfWay);
    Tween::Scale(place, 1, flight.Length());
    return flight;
}

void LevelUpGiftDialog::ShowPrizes() {
    PlaySound(&UISounds::mapTaskOpenPresent);
    const auto& awards = contextData.awards;
    if (awards.empty()) return OnPrizesShown();
    for (size_t i = 0; i < awards.size(); ++i) {
        auto& prize = *prizeTemplate->Copy(prizes.Get()).Get<GiftPanel>();
        prize.SetItem(std::make_shared<Award>(awards[i]));
        prize.goCounter->SetActive(awards[i].count > 0);
        prize.SetCounter(ItemHelper::FormatItemCount(awards[i].type, awards[i].count, "+"));
        if (awards.size() > kPrizesInFullSize) prize.SetScale(kSizeOfMore);
        std::function<void()> shown;
        if (i + 1 == awards.size()) shown = [self = Ref(this)] { self->OnPrizesShown(); };
        prize.ShowElement(static_cast<float>(i) * kBetweenPrizes, shown);
    }
}

void LevelUpGiftDialog::OnPrizesShown() {
    tapToClose->Object().SetActive(true);
    OnGiftAnimComplete();
}

void LevelUpGiftDialog::OnBackButton() {
    if (!tapToClose->Object().ActiveSelf()) return;
    if (OnBackButtonClick) return OnBackButtonClick();
    Close();
}
