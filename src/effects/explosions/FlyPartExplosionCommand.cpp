/*
 * Flies a bomb from its start cell to a target and hits there. Explode goes through warm-up,
 * choice of target, flight and hit, and waits between them by checking two flags each frame that
 * the callbacks set. Without a mover the same steps run, only unseen. The flags are never set
 * back, so each flight needs a command of its own.
 */
#include "effects/explosions/FlyPartExplosionCommand.h"

#include "board/armour/PieceSounds.h"
#include "board/config/LocConfig.h"
#include "board/model/LocModel.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/Effector.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/movers/FlyBombMover.h"
#include "effects/view/ViewGroup.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/hits/ExplosionTargetExtentions.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"

FlyPartExplosionCommand::FlyPartExplosionCommand(Point startPoint, GoalAction goalAction, bool warmupNeeded,
                                                 ElementType type, Vec3 delta)
    : startPoint_(startPoint),
      goalAction_(std::move(goalAction)),
      warmupNeeded_(warmupNeeded),
      type_(type),
      delta_(delta) {
    // Without this Execute would add a quarter step at the end, on top of the wait that HitTarget
    // has already.
    pauseOnFinish_ = false;
}

Routine FlyPartExplosionCommand::Explode() {
    if (warmupNeeded_) {
        Loc().view->elementsAnimator->ShowBombExplosion(ElementType::FlyBomb, startPoint_,
                                                        WhileThere([this] { OnWarmupFinished(); }), delta_);
        PlayPieceSound(&ElementsSounds::flyBombActivation);
        while (!warmupFinished_) co_yield EndOfFrame{};
    } else {
        // Called directly, so the mover is made and placed just as after a warm-up.
        OnWarmupFinished();
    }

    if (!ChooseTarget()) {
        // The mover was made before the target was chosen, and with no flight ahead nothing
        // further on would remove it.
        if (flyBombMover_) flyBombMover_->Destroy();
        co_return;
    }
    MoveToTarget();
    while (!flyMoveFinished_) co_yield EndOfFrame{};
    // Reached without a mover too, when no flying sound was started.
    StopPieceSound(&ElementsSounds::flyBombFlying);
    // Done before the action or the hit, and for a random target as well as for a chosen one.
    ExplosionTargetExtentions::UnforbidPoint(targetPoint_);
    co_yield goalAction_ ? goalAction_(targetPoint_) : HitTarget();
}

void FlyPartExplosionCommand::OnWarmupFinished() {
    // Set before the early return below: Explode and FlyExplosionCommand wait for it even when
    // there is no mover to show.
    warmupFinished_ = true;
    // The cast gives null when the primitive for this type is no FlyBombMover; the flight then
    // goes on unseen.
    flyBombMover_ = dynamic_cast<FlyBombMover*>(Effector::Primitive(type_));
    if (!flyBombMover_) return;
    flyBombMover_->Place().SetLocalPosition(startPoint_.ToVector() + delta_);
    flyBombMover_->Place().SetLocalRotation({});
}

// None only where the board has no cell.
bool FlyPartExplosionCommand::ChooseTarget() {
    const LocationGrid& grid = *Loc().grid;
    auto target = ExplosionTargetExtentions::FindBestTarget(grid, *Loc().model->goals);
    // The goals of the level decide first; a random cell is taken only when they yield no target.
    if (!target) target = ExplosionTargetExtentions::GetRandomCellTarget(grid, startPoint_);
    if (target) targetPoint_ = *target;
    return target.has_value();
}

void FlyPartExplosionCommand::MoveToTarget() {
    if (!flyBombMover_) {
        flyMoveFinished_ = true;  // it is there without having been seen
        return;
    }
    Vec3 from = flyBombMover_->Place().LocalPosition();
    flyBombMover_->MoveByCircle(from, targetPoint_.ToVector()).OnComplete(WhileThere([this] {
        // Lets Explode go on from its wait to the hit in a later frame.
        flyMoveFinished_ = true;
        flyBombMover_->PrimitieReachedGoal();
    }));
    PlayPieceSound(&ElementsSounds::flyBombFlying);
}

// What has fallen to the target by now is hit, not what was there when it was chosen.
Routine FlyPartExplosionCommand::HitTarget() {
    const LocationGrid& grid = *Loc().grid;
    ShootingExtentions::Hit(grid, targetPoint_, ElementType::FlyBomb, HitType::DirectFly, Infected(), startPoint_,
                            true);
    ExplosionExtentions::AffectExplosionToNear(grid, targetPoint_);
    Loc().view->elementsAnimator->ShowFlyHitPoint(targetPoint_);
    PlayBombExplosion(BombExplosionSound::Fly);
    // Keeps the command running for 0.65 of a step after the hit, so gravity is queued only then.
    co_yield Seconds{LocConfig::StepTime() * 0.65f};
}
