/*
 * Carries one reusable picture to a cell, a goal or a sock. Flights to a cell are tweens; the
 * other two run through MoveByForces, which each frame asks three small functions for the new
 * speed, angle and scale. A flight to a goal holds a lock on that goal in goal_ from its start
 * until it arrives or is broken off. Destroy only switches the object off, so OnEnable has to
 * clear what the last flight left behind, and size, colour or a custom scale curve must be set
 * after enabling.
 */
#include "effects/movers/AnimationMover.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/GridSizer.h"
#include "data/AppSoundsConfig.h"
#include "effects/view/SortingHelper.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "foundation/utils/RandomUtil.h"
#include "rules/commands/LevelSounds.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

COMPONENT(AnimationMover, Component)
    .Field("type", &AnimationMover::type)
    .Field("destroyChildsOnComplete", &AnimationMover::destroyChildsOnComplete)
    .Field("updateSprite", &AnimationMover::updateSprite);

namespace {

constexpr float kGoalSpeed = LocConfig::kCellSize * 5;  // units of the world in a second
constexpr float kSockSpeed = LocConfig::kCellSize * 2;
constexpr float kSoundPause = 1.5f;
constexpr Vec3 kGoalsOutOfSight{0, 1200, 0};

const Curve& ScaleOnWayToGoal() {
    static const Curve curve({{0, 1}, {0.02f, 1.1f}, {1, 0.7f}});
    return curve;
}

// Up and to one side.
Vec3 StartSpeed(float maxSpeed) {
    float side = RandomUtil::RandomFloat(0.1f * maxSpeed, 0.6f * maxSpeed);
    return {side, RandomUtil::RandomFloat(0.75f * maxSpeed, maxSpeed), 0};
}

}  // namespace

// Counts the children the object has of its own, so that Destroy can leave these and remove what
// was hung on later.
void AnimationMover::OnWake() {
    sprite_ = Object().GetInChildren<Sprite>(Search::All);
    for (Renderer* one : Object().GetAllInChildren<Renderer>(Search::All)) renderers_.emplace_back(one);
    ownChildren_ = Object().Children().size();
}

void AnimationMover::OnEnable() {
    Lift(SortingLayer::Effects, 0);
    Place().SetLocalScale(1);
    Place().SetLocalAngles({});
    scaleCurve_ = ScaleOnWayToGoal();
    spriteRendererOffset = {};
    if (!sprite_) return;
    sprite_->Place().SetLocalPosition({});
    sprite_->Place().SetLocalAngles({});
}

// ActiveSelf stays true when only a parent is switched off. The goal then remains locked, since
// the flight has not been given up.
void AnimationMover::OnDisable() {
    if (!Object().ActiveSelf()) ReleaseGoal();
}

void AnimationMover::SetColor(int color) {
    if (sprite_) sprite_->SetPicture(App::View().GetElementSprite(type, color));
    Place().SetLocalScale(1);
}

void AnimationMover::SetSize(const GridSizer& size, ComplexElementType elementType) {
    if (!sprite_) return;
    if (updateSprite)
        if (PicturePtr picture = App::View().GetElementSprite(type, static_cast<int>(elementType) - 1))
            sprite_->SetPicture(std::move(picture));
    // The offset is in the mover's local space, so it is divided by the scale that will multiply
    // it again. A piece two cells wide at scale 0.5 gets a local x of one whole cell, which shows
    // as half a cell: the middle between its two columns.
    float scale = size.PrimitiveRelativeScale();
    Place().SetLocalScale(scale);
    Vec2 further = (size.size - 1) * (LocConfig::kCellSize * 0.5f / scale);
    spriteRendererOffset = {further.x, -further.y, 0};
    sprite_->Place().SetLocalPosition(spriteRendererOffset);
}

void AnimationMover::SetRotation(Vec3 angles) {
    if (sprite_) sprite_->Place().SetLocalAngles(angles);
}

void AnimationMover::Lift(SortingLayer layer, int order) {
    for (const Ref<Renderer>& one : renderers_) {
        one->SetLayer(layer);
        one->SetOrder(order);
    }
}

void AnimationMover::ToLayer(Layer layer) { Lift(SortingLayer::Default, SortingHelper::GetSortingOrder(layer)); }

void AnimationMover::MoveUpper() { Lift(SortingLayer::UI, LevelScreen::Current().ScreenOrder() + 1); }

Sequence AnimationMover::Tween(Point to, float duration, bool isComplete) {
    ToLayer(to.layer);
    Sequence flight = Sequence::Create();
    flight.Append(::Tween::MoveLocal(Place(), to.ToVector(), duration).SetEase(Ease::InQuad));
    // Appended, not joined: the picture shrinks after it has arrived, so the whole takes 1.2 times
    // the duration.
    flight.Append(::Tween::Scale(Place(), 0, duration * 0.2f).SetEase(Ease::InQuad));
    if (isComplete) flight.Append([this] { PrimitieReachedGoal(); });
    return flight;
}

void AnimationMover::MoveToGoal(int num, bool moveToCenter, Point centerPosition) {
    FlyToGoal(num, moveToCenter, centerPosition, Spinning(), 0);
}

void AnimationMover::MoveToGoal(int num, bool moveToCenter, Point centerPosition, float startRotation) {
    // The remainder takes the shorter way round: a start at 270 degrees counts as -90, is -45
    // after one step and reaches upright after two. From then on the last angle is kept.
    auto settle = [startRotation](float time, float angle) {
        float share = time / (LocConfig::StepTime() * 2);
        return share < 1 ? std::remainder(startRotation, 360.f) * (1 - share) : angle;
    };
    FlyToGoal(num, moveToCenter, centerPosition, settle, startRotation);
}

void AnimationMover::FlyToGoal(int num, bool moveToCenter, Point centerPosition, Rotator rotator, float startRotation) {
    PlayMoveToGoalSound();
    // Only one goal number can be held, so an earlier lock must go before the next one is taken.
    ReleaseGoal();
    std::optional<Vec3> icon = LevelScreen::Current().LockGoal(num);
    // Without an icon nothing was locked, so goal_ stays empty and the piece flies to a point out
    // of sight.
    if (icon) goal_ = num;
    Vec3 goal = icon.value_or(kGoalsOutOfSight) - spriteRendererOffset;

    Vec3 speed = StartSpeed(kGoalSpeed);
    if (Loc().grid->SizeX() / 2 < centerPosition.x) speed.x = -speed.x;

    auto fly = [this, goal, speed, rotator = std::move(rotator), startRotation] {
        // Both lines must wait until the hop to the centre is over: Tween puts the picture back
        // among the pieces and shrinks it to zero, and the growth has to begin from that scale.
        MoveUpper();
        Curve grow({{0, Place().LocalScale().x}, {1, 1}});
        auto scaler = [curve = scaleCurve_, grow](float time, float) {
            float share = time / (LocConfig::StepTime() * 2);
            // The two curves multiply. With the usual curve a mover that starts at scale 0.5
            // begins near 0.5 * 1 and reaches 1 * 0.7 after two steps.
            return curve.Evaluate(share) * grow.Evaluate(share);
        };
        Start(MoveByForces(
            goal, speed, Thrown(kGoalSpeed, LocConfig::StepTime() * 3.5f), rotator, scaler,
            [this] { PrimitieReachedGoal(); }, startRotation));
    };
    if (moveToCenter)
        Tween(centerPosition, LocConfig::StepTime() * 0.5f, false).OnComplete(fly);
    else
        fly();
}

void AnimationMover::MoveToSock(Vec3 goalPosition, std::function<void()> completeAction) {
    auto shrink = [whole = (goalPosition - Place().Position()).Length()](float, float distance) {
        constexpr float kNear = 0.4f;  // of the way
        float left = whole > 0 ? distance / whole : 0;
        return left > kNear ? 1 : std::max(0.4f, 0.6f * left / kNear);
    };
    // The action runs while the mover is still active; Destroy comes after it.
    auto arrive = [this, action = std::move(completeAction)] {
        if (action) action();
        Destroy();
    };
    Start(MoveByForces(goalPosition, StartSpeed(kSockSpeed), Thrown(kSockSpeed, LocConfig::StepTime() * 2), Spinning(),
                       shrink, arrive, 0));
}

// The spin dies away after the start.
AnimationMover::Rotator AnimationMover::Spinning() {
    float speed = RandomUtil::RandomFloat(30, 90) * static_cast<float>(RandomUtil::RandomSign());
    return [speed](float time, float angle) {
        if (time < LocConfig::StepTime() * 0.5f) return angle + speed * Clock::RealDelta();
        constexpr float kLeftAfterFrame = 0.95f;
        // Here the angle itself shrinks, which turns the picture back upright. The power makes
        // this independent of the frame rate: a frame at 60 a second keeps 0.95 of the angle, one
        // at 30 a second keeps 0.95 squared, about 0.9.
        return angle * std::pow(kLeftAfterFrame, Clock::RealDelta() * 60);
    };
}

// First it falls back like something thrown up, then the goal draws it ever more straight to itself.
AnimationMover::Forcer AnimationMover::Thrown(float maxSpeed, float kickTime) {
    return [maxSpeed, kickTime](float time, Vec3 way, Vec3 speed) {
        float step = LocConfig::StepTime();
        if (time > step) {
            // The pull grows from 0 after one step to 1 after six. At 3.5 steps it is 0.5, so half
            // the old speed is mixed with twice maxSpeed towards the goal; at the end only the
            // straight way at four times maxSpeed is left.
            float pull = std::min(1.f, (time - step) / (step * 5));
            return speed * (1 - pull) + way.Normalized() * (pull * maxSpeed * 4);
        }
        if (time >= kickTime) return speed;
        // The downward force fades with time: 6 * maxSpeed at the start, and half of that after
        // one step if kickTime is two steps.
        return speed + Vec3(0, -6 * maxSpeed, 0) * (Clock::RealDelta() * (kickTime - time) / kickTime);
    };
}

Routine AnimationMover::MoveByForces(Vec3 goalPosition, Vec3 startSpeed, Forcer forcer, Rotator rotator, Scaler scaler,
                                     std::function<void()> completeAction, float startRotation) {
    float time = 0;
    Vec3 speed = startSpeed;
    float angle = startRotation;
    co_yield EndOfFrame{};
    for (;;) {
        float seconds = Clock::RealDelta();
        Vec3 way = goalPosition - Place().Position();
        // Arrival counts from two frames' travel away, because a fast mover could otherwise jump
        // over the goal and have to turn back. At 300 units a second and 60 frames a second that
        // is a distance of 10.
        if (way.Length() < 2 * speed.Length() * seconds) break;
        Place().SetPosition(Place().Position() + speed * seconds);
        angle = rotator(time, angle);
        Place().SetLocalAngles({0, 0, angle});
        // The thresholds in the functions are multiples of StepTime, so time is scaled by it as
        // well. With half the normal step time both are halved, and the phases of a flight last as
        // many real seconds as before.
        time += seconds * LocConfig::StepTime() / LocConfig::kNormalStepTime;
        speed = forcer(time, way, speed);
        Place().SetLocalScale(scaler(time, way.Length()));
        co_yield EndOfFrame{};
    }
    Place().SetPosition(goalPosition);
    co_yield EndOfFrame{};
    if (completeAction) completeAction();
}

void AnimationMover::PlayMoveToGoalSound() {
    if (Clock::RealTime() - lastSound_ <= kSoundPause) return;
    PlayLevelSound(&LocationSounds::flyToTask);
    lastSound_ = Clock::RealTime();
}

void AnimationMover::PrimitieReachedGoal() {
    ReleaseGoal();
    Destroy();
}

// Also of a flight that is broken off, or the goal would wait for ever.
void AnimationMover::ReleaseGoal() {
    // goal_ is emptied before the unlock. On arrival ReleaseGoal runs twice, the second time from
    // OnDisable when Destroy switches the object off, and must then find nothing to unlock.
    if (goal_) LevelScreen::Current().UnlockGoal(*std::exchange(goal_, {}));
}

void AnimationMover::Destroy() {
    ::Tween::Kill(Object());
    Object().SetActive(false);
    const auto& children = Object().Children();
    for (size_t i = ownChildren_; destroyChildsOnComplete && i < children.size(); ++i) children[i]->Destroy();
}
