/*
 * Copies a prefab of diamonds and flies them along a curve. Make sets up what both factories
 * share; Create sends the whole handful, CreateOnlyMain one diamond. Both build a sequence that
 * leads to StartFlights, which gives each entry of particlesDiamonds a flight of its own that ends
 * in Arrive. An entry's index decides its delay, its final size and whether it is reported as
 * first or last.
 */
#include "app/rewards/DiamondsAddAnimation.h"

#include <utility>

#include "app/rewards/RewardPanel.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/pools/DelayedCalls.h"

COMPONENT(DiamondsAddAnimation, Component)
    .Needs("particleDiamondMain", &DiamondsAddAnimation::particleDiamondMain)
    .Needs("particlesDiamonds", &DiamondsAddAnimation::particlesDiamonds);

namespace {

constexpr const char* kPrefabPath = "Prefabs/UI/Components/DiamondsAddAnimation";
constexpr float kUsualScale = 100;  // the template's diamonds are one unit large
constexpr float kSmallerEach = 12;
constexpr float kFlightSpeed = 1200;
constexpr float kPointSpacing = 40;
constexpr float kAppearSeconds = 0.16f;
constexpr float kSwellSeconds = 0.5f;
constexpr float kShrinkSeconds = 0.4f;

}  // namespace

DiamondsAddAnimation& DiamondsAddAnimation::Make(SceneObject& parent, const Bezier& bezier, float scaleMultiplier,
                                                 bool destroyOnComplete, Complete OnCompleteAction) {
    SceneObject& object = Resources::Load<Template>(kPrefabPath)->Copy(&parent);
    object.transform.SetLocalScale(1);
    object.transform.SetPosition({});
    auto& animation = *object.Get<DiamondsAddAnimation>();
    animation.bezier_ = bezier;
    animation.scale_ = kUsualScale * scaleMultiplier;
    animation.destroyOnComplete_ = destroyOnComplete;
    animation.onComplete_ = std::move(OnCompleteAction);
    animation.particleDiamondMain->transform.SetPosition(bezier.p1);
    return animation;
}

DiamondsAddAnimation& DiamondsAddAnimation::Create(SceneObject& parent, int diamonds, const Bezier& bezier,
                                                   float scaleMultiplier, bool destroyOnComplete, bool useStartScale,
                                                   Begin OnBeginFlyAction, Complete OnCompleteAction,
                                                   SetAmount OnSetAmount) {
    auto& animation = Make(parent, bezier, scaleMultiplier, destroyOnComplete, std::move(OnCompleteAction));
    Sequence sequence = Sequence::Create();
    sequence.SetOwner(animation);
    if (useStartScale)
        animation.AddStartScale(sequence);
    else
        sequence.Append([&animation] { animation.SetOffAtOnce(); });
    // In both cases the flights have been started by now, so the begin action and the amount come
    // just after that.
    if (OnBeginFlyAction) sequence.Append(std::move(OnBeginFlyAction));
    if (OnSetAmount) sequence.Append([OnSetAmount = std::move(OnSetAmount), diamonds] { OnSetAmount(diamonds); });
    // This path doesn't add the main diamond to particlesDiamonds. It flies in this sequence
    // instead and is hidden at the end, without a call to Arrive or onComplete_.
    if (useStartScale) {
        SceneObject& main = *animation.particleDiamondMain;
        MoveByBezier(main.transform, bezier, kFlightSpeed, kPointSpacing, false, {}, {}, sequence);
        sequence.Append([&main] { main.SetActive(false); });
    }
    animation.sequence = sequence;
    return animation;
}

DiamondsAddAnimation& DiamondsAddAnimation::CreateOnlyMain(SceneObject& parent, const Bezier& bezier,
                                                           float scaleMultiplier, float timeScale,
                                                           bool destroyOnComplete, Begin OnBeginFlyAction,
                                                           Complete OnCompleteAction) {
    auto& animation = Make(parent, bezier, scaleMultiplier, destroyOnComplete, std::move(OnCompleteAction));
    // As the only entry the diamond is both first and last, so onComplete_ gets true for both.
    animation.particlesDiamonds = {animation.particleDiamondMain};
    animation.particleDiamondMain->SetActive(true);
    Sequence sequence = Sequence::Create();
    sequence.SetOwner(animation);
    // Unlike in Create, the begin action runs before the flight is started.
    sequence.Append([&animation, OnBeginFlyAction = std::move(OnBeginFlyAction), timeScale] {
        if (OnBeginFlyAction) OnBeginFlyAction();
        animation.StartFlights(timeScale);
    });
    animation.sequence = sequence;
    return animation;
}

Bezier DiamondsAddAnimation::GetBezier(Vec3 startPosition, Vec3 finishPosition, float multiplier) {
    // The curve is flat: the z of both points is dropped.
    return BezierUtils::GetBezierSide(startPosition.XY(), finishPosition.XY(), multiplier);
}

void DiamondsAddAnimation::AddStartScale(Sequence& sequence) {
    Transform& main = particleDiamondMain->transform;
    particleDiamondMain->SetActive(true);
    sequence.Append([this] { ShowDiamonds(kAppearSeconds); });
    // With a scale_ of 100 the main diamond grows to 300 and goes back to 100, half a second each
    // way, so the others set off after one second.
    sequence.Append(Tween::Scale(main, 3 * scale_, kSwellSeconds));
    sequence.Append(Tween::Scale(main, scale_, kSwellSeconds));
    sequence.Append([this] { StartFlights(1); });
}

// The main diamond is the first of them then.
void DiamondsAddAnimation::SetOffAtOnce() {
    // Has to come before the two calls below, which go through the list. In front it gets index 0,
    // so it leaves first and stays the largest.
    particlesDiamonds.insert(particlesDiamonds.begin(), particleDiamondMain);
    ShowDiamonds(0);
    StartFlights(1);
}

void DiamondsAddAnimation::ShowDiamonds(float pause) {
    float delay = 0;
    for (const auto& diamond : particlesDiamonds) {
        diamond->transform.SetPosition(bezier_.p1);
        diamond->transform.SetLocalScale(scale_);
        // Added before the test: with a pause of 0.16 the diamonds appear after 0.16 s, 0.32 s and
        // so on, while with 0 the sum stays exactly 0 and all appear at once.
        delay += pause;
        if (delay == 0)
            diamond->SetActive(true);
        else
            DelayedCalls::AddDelayedAction(diamond.Get(), [diamond] { diamond->SetActive(true); }, delay);
    }
}

void DiamondsAddAnimation::StartFlights(float timeScale) {
    for (size_t i = 0; i < particlesDiamonds.size(); ++i) StartFlight(i, timeScale);
}

void DiamondsAddAnimation::StartFlight(size_t number, float timeScale) {
    Transform& diamond = particlesDiamonds[number]->transform;
    auto place = static_cast<float>(number + 1);
    // With a scale_ of 100 they shrink to 88, 76, 64 and so on. The step doesn't follow scale_, so
    // at 100 the size stays above zero for up to eight diamonds.
    Tween::Scale(diamond, scale_ - kSmallerEach * place, kShrinkSeconds).InRealTime();
    Sequence flight = Sequence::Create();
    flight.SetOwner(*this).SetSpeed(timeScale).InRealTime();
    // The waits are 0.06 s, 0.14 s and 0.24 s for the first three; the square makes the gaps grow
    // along the row.
    flight.Interval(0.05f * place + 0.01f * place * place);
    MoveByBezier(diamond, bezier_, kFlightSpeed, kPointSpacing, false, {}, {}, flight);
    // Keeps the index and not the diamond, so the list must not change while flights are under
    // way.
    flight.Append([this, number] { Arrive(number); });
}

void DiamondsAddAnimation::Arrive(size_t number) {
    // All fly the same curve at the same speed, so the entry with the longest wait also arrives
    // last.
    bool isLast = number + 1 == particlesDiamonds.size();
    if (DiamondsPanel* panel = DiamondsPanel::Find()) panel->AnimateAddCoins();
    particlesDiamonds[number]->SetActive(false);
    if (onComplete_) onComplete_(number == 0, isLast);
    // Stays the last step, after the panel and the callback have been served, since the object
    // goes with it.
    if (isLast && destroyOnComplete_) Object().Destroy();
}
