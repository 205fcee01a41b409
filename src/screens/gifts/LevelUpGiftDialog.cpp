/*
 * Plays the opening of a gift as one routine: flight, change from closed to open, fireworks, then
 * the prizes. Until the prizes have been shown, the player can't close the dialog; after that a
 * tap and the back button take the same path. When hiding begins, the prizes are handed to
 * GatheringPrizes.
 */
#include "screens/gifts/LevelUpGiftDialog.h"

#include "app/rewards/PrizeRow.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/sound/TableSounds.h"
#include "screens/gifts/GatheringPrizes.h"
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
    .Needs("tapToClose", &LevelUpGiftDialog::tapToClose);

namespace {

constexpr float kFlightSpeed = 1600;
constexpr float kSpacingOfWay = 40;
constexpr float kBend = 0.75f;
constexpr float kBeforePrizes = 0.5f;

}  // namespace

void LevelUpGiftDialog::OnWake() {
    AddController(*tapToClose, [this] { OnBackButton(); });
    // Also the sign that closing isn't allowed yet; OnBackButton asks for it.
    tapToClose->Object().SetActive(false);
    content->SetActive(false);
    openGift->SetActive(false);
    fireworks->SetActive(false);
}

void LevelUpGiftDialog::OnInitialize() { Start(ShowGift()); }

Routine LevelUpGiftDialog::ShowGift() {
    // Waits until the flight is over; the open gift must not be seen on its way.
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
    // Without a starting place the gift stays where it is, and a tween of no length lets the
    // routine go on.
    if (!start) return Tween::Scale(place, 1, 0);
    Vec3 from = start->transform.Position();
    Vec3 to = place.Position();
    // The scale at which the gift is as high as the one it starts from: 100 against 400 gives
    // 0.25. It is taken before the gift is moved and scaled.
    float size = start->transform.Size().y * start->transform.Scale().y / (place.Size().y * place.Scale().y);
    start->SetActive(false);
    place.SetPosition(from);
    place.SetLocalScale(size);
    // From (0, 0) to (400, 800) the control points are (100, 800) and (0, 600), both on the same
    // side of the straight line, so the gift flies in an arc. With equal x the way is straight.
    Bezier way{.p1 = from,
               .p2 = to,
               .c1 = {to.x + (from.x - to.x) * kBend, to.y},
               .c2 = {from.x, from.y + (to.y - from.y) * kBend}};
    Tween flight = MoveByBezier(place, way, kFlightSpeed, kSpacingOfWay);
    // Lasts as long as the flight, which depends on the distance, so the gift has its full size
    // just as it arrives.
    Tween::Scale(place, 1, flight.Length());
    return flight;
}

void LevelUpGiftDialog::ShowPrizes() {
    PlaySound(&UISounds::mapTaskOpenPresent);
    prizes->Show(contextData.awards, [self = Ref(this)] { self->OnPrizesShown(); });
}

void LevelUpGiftDialog::OnPrizesShown() {
    // Closing is allowed before the listeners are told.
    tapToClose->Object().SetActive(true);
    OnGiftAnimComplete();
}

void LevelUpGiftDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    // The panels must be taken now, while the row still has them.
    GatheringPrizes::Take(*prizes);
}

void LevelUpGiftDialog::OnBackButton() {
    if (!tapToClose->Object().ActiveSelf()) return;
    // Whoever sets this has to close the dialog, as Close isn't called then.
    if (OnBackButtonClick) return OnBackButtonClick();
    Close();
}
