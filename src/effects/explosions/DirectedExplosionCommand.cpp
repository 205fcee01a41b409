/*
 * Clears a line in both directions and also supplies the visuals of lines, fists and boomerangs to
 * other code. Explode reads what it needs from the bomb, kills the source, shows the streaks and
 * then yields to the hits. The visuals are static and borrow pooled objects, and the streaks and
 * the boomerang are switched off at the end of their flight.
 */
#include "effects/explosions/DirectedExplosionCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Bombs.h"
#include "effects/animation/Effector.h"
#include "effects/particles/LineExplosionParticle.h"
#include "effects/small/BoosterEffects.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/tween/Timer.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

namespace {

// Shared by the streaks, the fist and the boomerang, so that they are sorted alike.
constexpr int kThrownOrder = SortingHelper::GetSortingOrder(Layer::Blocker, 2);

// What it throws comes from the pool of the running level and goes back there when it is switched off.
template <class T>
T* TakeThrown(const char* path) {
    return LocContext::Loc().view->elementsPool->GetObject<T>(path);
}

std::function<void()> ReleaseThenCall(SceneObject& thrown, DirectedExplosionCommand::Action then) {
    // The object may be gone by the time this runs, but the follow-up action is called all the
    // same.
    return [thrown = Ref(thrown), then = std::move(then)] {
        if (thrown) thrown->SetActive(false);
        if (then) then();
    };
}

// Back to where it came from, in an arc around the board.
void ReturnBoomerang(BoomerangEffect& boomerang, Point to, DirectedExplosionCommand::Action onComplete) {
    constexpr int kArc = -350;
    constexpr float kPrecision = 40;
    constexpr float kGrowth = 1.1f;
    Transform& place = boomerang.Place();
    // The growth is undone by the callback that ends the flight, since the object is used again
    // from the pool.
    Tween::Scale(place, kGrowth, 0.3f / LocConfig::timeScale).SetEase(Ease::Linear);
    Bezier way = BezierUtils::GetBezierArc(place.LocalPosition().XY(), to.ToVector().XY(), kArc);
    MoveByBezier(place, way, LocConfig::BaseSpeed() * 4, kPrecision, true, {}, std::move(onComplete));
}

}  // namespace

DirectedExplosionCommand::DirectedExplosionCommand(Ref<DirectedBomb> element, uint32_t length)
    : element_(element), source_(element), length_(length) {}

DirectedExplosionCommand::DirectedExplosionCommand(Point point, Point direction, uint32_t length)
    : source_(point), direction_(direction), length_(length) {}

Routine DirectedExplosionCommand::Explode() {
    source_.Begin();
    co_yield EndOfFrame{};
    // Read before the kill below, which may take the bomb away.
    if (element_) {
        type_ = element_->type;
        direction_ = element_->direction;
    }
    Point point = source_.Kill(type_);
    ShowExplosion(point, direction_);
    PlayBombExplosion(BombExplosionSound::Line);
    co_yield ExplosionExtentions::DirectedExplosion(Loc(), point, direction_, type_, NewExplosionId(), length_,
                                                    Infected());
}

void DirectedExplosionCommand::ShowExplosion(Point point, Point direction) {
    // The backward streak goes without a flash, so the centre flashes once for the two.
    OneDirectionExplosion(point, -direction, {});
    ShowOneDirectionExplosion(point, direction);
}

void DirectedExplosionCommand::ShowOneDirectionExplosion(Point point, Point direction) {
    Action onComplete;
    if (SceneObject* flash = Loc().view->elementsPool->GetObject(Effector::LineExplosionCenterPath)) {
        flash->transform.SetLocalPosition(point.ToVector());
        // The flash has no end of its own, so the end of the streak switches it off.
        onComplete = ReleaseThenCall(*flash, {});
    }
    OneDirectionExplosion(point, direction, std::move(onComplete));
    Effector::EmitHeatWave(point);
}

void DirectedExplosionCommand::OneDirectionExplosion(Point point, Point direction, Action onComplete) {
    constexpr float kFarAway = 20;
    constexpr float kSeconds = 1.1f;
    auto* streak = TakeThrown<LineExplosionParticle>(Effector::LineExplosionParticlePath);
    // Without a streak the callback still comes after the same time, so a flash waiting for it
    // does not stay on the board.
    if (streak)
        OneLineExplosion(point, direction, *streak, ReleaseThenCall(streak->Object(), std::move(onComplete)), kFarAway,
                         kSeconds);
    else if (onComplete)
        Timer::After(kSeconds / LocConfig::timeScale, std::move(onComplete));
}

// Its picture points to the left.
void DirectedExplosionCommand::OneLineExplosion(Point point, Point direction, IEffect& effect, Action onComplete,
                                                float delta, float timeExplosion) {
    Transform& place = effect.EffectTransform();
    // Right turns the picture by 180 degrees and left leaves it as it is. A direction of (0, 1)
    // gives -90 and (0, -1) gives 90.
    float angle = direction.y != 0 ? static_cast<float>(direction.y) * -90.f : direction.x >= 1 ? 180.f : 0.f;
    place.SetLocalPosition(point.ToVector());
    place.SetLocalAngles({0, 0, angle});
    effect.ApplyLayer(kThrownOrder);
    // The distance is counted in cells: a delta of 20 moves the effect by 20 cell sizes along the
    // direction.
    Vec3 end = point.ToVector() + Vec3(direction * (delta * LocConfig::kCellSize));
    Tween::MoveLocal(place, end, timeExplosion / LocConfig::timeScale)
        .SetEase(Ease::Linear)
        .OnComplete(std::move(onComplete));
}

void DirectedExplosionCommand::ThrowFist(Point point) {
    auto* fist = TakeThrown<FistEffect>(Effector::FistBoosterEffect);
    if (!fist) return;
    // What the animation has in height beyond the board: 12 cells of animation over 9 rows leave
    // 3, and the fist starts that much lower.
    float height = fist->animationHeight - LocConfig::kCellSize * static_cast<float>(Loc().grid->SizeY());
    fist->ApplyLayer(kThrownOrder);
    fist->Place().SetLocalPosition(Point{point.x, -1}.ToVector() - Vec3{0, height});
}

void DirectedExplosionCommand::ThrowBoomerang(Point point, Point direction, Action onComplete) {
    constexpr float kSeconds = 0.6f;
    auto* boomerang = TakeThrown<BoomerangEffect>(Effector::BoomerangBoosterEffect);
    if (!boomerang) {
        // A caller that waits for the end gets its callback even when there is no boomerang to
        // throw.
        if (onComplete) Timer::After(0, std::move(onComplete));
        return;
    }
    // The scale is noted before the flight, because the way back enlarges the boomerang.
    Action caught = [boomerang = Ref(boomerang), scale = boomerang->Place().LocalScale(),
                     onComplete = std::move(onComplete)] {
        if (onComplete) onComplete();
        boomerang->Place().SetLocalScale(scale);
        boomerang->Object().SetActive(false);
    };
    // Home lies ten cells behind the start: thrown from (2, 5) along (1, 0), it returns to (-8,
    // 5).
    Action turn = [boomerang = Ref(boomerang), home = point - direction * 10, caught = std::move(caught)] {
        ReturnBoomerang(*boomerang, home, caught);
    };
    // One cell more than the board is wide, so a throw along a row passes the far edge even from
    // the first column.
    OneLineExplosion(point, direction, *boomerang, std::move(turn), static_cast<float>(Loc().grid->SizeX() + 1),
                     kSeconds);
    Effector::EmitHeatWave(point);
}
