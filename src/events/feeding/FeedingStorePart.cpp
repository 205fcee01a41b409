/*
 * Shows the apples of one feeding in the shop and carries a tapped one into the bowl. Init sets
 * everything from the numbers it is given; a tap then starts a flight, whose last step redraws the
 * apples and raises OnAppleCollected. Taps are governed by activeFoodPart_, which only Init sets
 * to an apple's number, so the next apple can't be tapped until Init is called again. After a
 * feeding, InitApplesWithTimerAppearance hides what PlayApplesWithTimerAppearance then brings in.
 */
#include "events/feeding/FeedingStorePart.h"

#include <utility>

#include "data/AppSoundsConfig.h"
#include "engine/base/Log.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/localisation/Language.h"
#include "foundation/sound/TableSounds.h"
#include "views/text/TimeLeftText.h"

COMPONENT(FeedingSnack, Component)
    .Needs("stateObjects", &FeedingSnack::stateObjects)
    .Needs("collectButton", &FeedingSnack::collectButton);

COMPONENT(FeedingStorePart, Component)
    .Needs("feedingPartObject", &FeedingStorePart::feedingPartObject)
    .Needs("snacks", &FeedingStorePart::snacks)
    .Needs("snacksInBowl", &FeedingStorePart::snacksInBowl)
    .Needs("appleFallEndPoint", &FeedingStorePart::appleFallEndPoint)
    .Field("startAppleHeightOnBowl", &FeedingStorePart::startAppleHeightOnBowl)
    .Field("collectedAppleHeightOnBowl", &FeedingStorePart::collectedAppleHeightOnBowl)
    .Needs("foodPartsCounter", &FeedingStorePart::foodPartsCounter)
    .Needs("timer", &FeedingStorePart::timer)
    .Needs("timerGroup", &FeedingStorePart::timerGroup)
    .Needs("foodCounter", &FeedingStorePart::foodCounter)
    .Needs("foodCountInfo", &FeedingStorePart::foodCountInfo)
    .Needs("giftTransform", &FeedingStorePart::giftTransform)
    .Needs("clickParticle", &FeedingStorePart::clickParticle);

namespace {

constexpr float kFlightSpeed = 900;
constexpr float kSpacingOfWay = 40;
constexpr float kBend = 0.5f;
constexpr float kInBowl = 0.3f;
constexpr float kRises = 0.4f;

constexpr float kAppleComes = 0.4f;
constexpr float kBetweenApples = 0.3f;
constexpr float kBeforeCount = 1.6f;
constexpr float kCounts = 0.4f;

Vec3 AtHeight(const Transform& place, float height) {
    Vec3 position = place.LocalPosition();
    return {position.x, height, position.z};
}

}  // namespace

// The state is used as an index, so stateObjects must be in the order of the enum.
void FeedingSnack::Show(State state) const {
    for (size_t i = 0; i < stateObjects.size(); ++i) stateObjects[i]->SetActive(i == static_cast<size_t>(state));
}

void FeedingStorePart::OnWake() {
    // Each button leads to the same handler, which isn't told who was tapped: activeFoodPart_
    // decides which apple flies.
    for (const Ref<FeedingSnack>& snack : snacks)
        snack->collectButton->OnClick.Add(this, [this] { StartFoodFlyAnimation(); });
}

void FeedingStorePart::Init(int maxFoodCount, int collectedFood, int collectedFoodParts, int activeFoodPart) {
    giftTransform->SetActive(true);
    foodCountInfo->text = Language::Fill("{0}/{1}", {collectedFood, maxFoodCount});
    foodCounter->SetMax(static_cast<float>(maxFoodCount));
    foodCounter->ShowValue(static_cast<float>(collectedFood));
    // Must come before the new numbers are shown: a flight that went on would end in OnFallen and
    // overwrite them.
    collecting_.Kill();
    timerGroup->alpha = 1;
    activeFoodPart_ = activeFoodPart;
    UpdateFoodParts(collectedFoodParts, activeFoodPart);
}

// With 2 collected and 3 active, apples 1 and 2 are Collected, 3 is Active and the rest are
// NonActive. The active one never counts as collected, even if its number is within the count, so
// its twin in the bowl stays sunk.
void FeedingStorePart::UpdateFoodParts(int collectedFoodParts, int activeFoodPart) const {
    for (size_t i = 0; i < snacks.size(); ++i) {
        int number = static_cast<int>(i) + 1;
        bool isCollected = number <= collectedFoodParts && number != activeFoodPart;
        // Undoes what a flight or the appearance leaves behind: a scale of 0, an apple away from
        // its place, a disabled button.
        snacks[i]->Place().SetLocalScale(1);
        snacks[i]->Apple().transform.SetLocalPosition({});
        snacks[i]->collectButton->SetEnabled(true);
        snacks[i]->Show(number == activeFoodPart ? FeedingSnack::State::Active
                        : isCollected            ? FeedingSnack::State::Collected
                                                 : FeedingSnack::State::NonActive);
        // Uses the index of the snack, so snacksInBowl needs at least as many entries as snacks.
        Transform& inBowl = snacksInBowl[i]->transform;
        inBowl.SetLocalPosition(AtHeight(inBowl, isCollected ? collectedAppleHeightOnBowl : startAppleHeightOnBowl));
    }
    foodPartsCounter->text = Language::Fill("{0}/{1}", {collectedFoodParts, static_cast<int>(snacks.size())});
}

void FeedingStorePart::UpdateTimer(TimeSpan left) const {
    timer->text = left <= TimeSpan() ? Language::Translate("feeding_timer_disable")
                                     : Language::Translate("feeding_timer_active") + " " + TimeLeftText(left);
}

void FeedingStorePart::StartFoodFlyAnimation() {
    Log::Info("[FeedingStorePart] StartFoodFlyAnimation {}", activeFoodPart_);
    if (activeFoodPart_ == kNone) return;
    OnStartCollectingApple();
    // Numbers count from 1 and the vectors from 0: apple 3 is snacks[2] and snacksInBowl[2].
    auto number = static_cast<size_t>(activeFoodPart_ - 1);
    // activeFoodPart_ stays set until the apple has landed, so the check above wouldn't stop a
    // second tap on this button during the flight.
    snacks[number]->collectButton->SetEnabled(false);
    Transform& apple = snacks[number]->Apple().transform;
    clickParticle->Place().SetPosition(apple.Position());
    clickParticle->Play();
    Bezier way = BezierUtils::GetBezierSide(apple.Position(), appleFallEndPoint->transform.Position(), kBend);
    Transform& inBowl = snacksInBowl[number]->transform;
    Sequence collecting = Sequence::Create();
    collecting.SetOwner(*this).InRealTime();
    collecting.Append(MoveByBezier(apple, way, kFlightSpeed, kSpacingOfWay).SetEase(Ease::InCubic));
    collecting.Interval(kInBowl);
    collecting.Append([] { PlaySound(&UISounds::gameEventProgressAdd); });
    // The target is worked out now, when the sequence is built, and not when this step begins.
    collecting.Append(
        Tween::MoveLocal(inBowl, AtHeight(inBowl, collectedAppleHeightOnBowl), kRises).SetEase(Ease::OutBack));
    collecting.Append([this] { OnFallen(); });
    collecting_ = collecting;
}

void FeedingStorePart::OnFallen() {
    // The number also serves as the new count, since apples are collected in order: when apple 3
    // lands, 3 are collected. It is cleared before the event goes out, and the event comes last,
    // so that a listener can call Init and what it sets stays.
    int number = std::exchange(activeFoodPart_, kNone);
    UpdateFoodParts(number, kNone);
    OnAppleCollected();
}

// Init sets the scales and the alpha back to 1, so calling it after this would show everything at
// once.
void FeedingStorePart::InitApplesWithTimerAppearance() const {
    for (const Ref<FeedingSnack>& snack : snacks) snack->Place().SetLocalScale(0);
    timerGroup->alpha = 0;
}

// Takes the count from before this feeding: given 2, the bar runs from 2 to 3. Only the bar moves
// here, the text beside it doesn't change.
void FeedingStorePart::PlayApplesWithTimerAppearance(int collectedFood) const {
    float delay = 0;
    for (const Ref<FeedingSnack>& snack : snacks) {
        Tween::Scale(snack->Place(), 1, kAppleComes).SetEase(Ease::OutBack).SetDelay(delay).InRealTime();
        delay += kBetweenApples;
    }
    // The delay has grown once more after the last apple, so the timer follows as if it were the
    // next one: with three apples at 0, 0.3 and 0.6, it starts at 0.9.
    Tween::Fade(*timerGroup, 1, kAppleComes).SetDelay(delay).InRealTime();
    auto from = static_cast<float>(collectedFood);
    Tween::Number<float>(*foodCounter, from, from + 1, kCounts, [bar = foodCounter](float now) { bar->ShowValue(now); })
        .SetEase(Ease::Linear)
        .SetDelay(kBeforeCount)
        .OnStart([] { PlaySound(&UISounds::gameEventProgressAdd); })
        .InRealTime();
}
