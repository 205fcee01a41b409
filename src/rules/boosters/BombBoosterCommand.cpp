/*
 * Runs the two bombs that fall on the board, which differ in their animation and explosion.
 * Execute starts the animation and queues the closing checks; the rest happens in callbacks. A
 * mark in the animation sets off the explosion, and its end reports the booster as spent and
 * completes the command.
 */
#include "rules/boosters/BombBoosterCommand.h"

#include "effects/blockers/CrossBombBoosterExplosionCommand.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/explosions/AreaExplosionCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine FallingBombBoosterCommand::Execute() {
    auto onMark = [self = weak_from_this(), this](const std::string& name) {
        // The animation may outlive the command, so the weak pointer is checked before this is
        // used.
        if (name == KILL_EVENT_NAME && self.lock()) Explode();
    };
    // Show may return no animation, and then there is no mark to listen to.
    if (auto* animation = Show(WhileThere([this] { OnAnimationComplete(); })))
        marks_ += animation->AddFrameEvent(nullptr, onMark);
    co_yield BaseBoosterCommand::Execute();
}

void FallingBombBoosterCommand::Explode() {
    // Stops listening first, so that a repeated mark can't explode the bomb twice.
    marks_.End();
    exploded_ = true;
    Loc().queue->ExecuteSimultaniously(Explosion(), StepQueuePriority::Automatch);
    QueueGravity();
}

void FallingBombBoosterCommand::OnAnimationComplete() {
    // Makes up for an animation without the mark, before the booster is reported as spent.
    if (!exploded_) Explode();
    TellUsed();
    // Set last, since the queue may go on from here.
    isCompleted_ = true;
}

ConfiguredDragonBonesAnimation* BombBoosterCommand::Show(std::function<void()> onComplete) {
    return DragonBonesAnimator::Instance().ShowBombBooster(point_, std::move(onComplete));
}

std::shared_ptr<ExplosionCommand> BombBoosterCommand::Explosion() const {
    constexpr int kRadius = 1;
    return std::make_shared<AreaExplosionCommand>(point_, kRadius);
}

ConfiguredDragonBonesAnimation* CrossBombBoosterCommand::Show(std::function<void()> onComplete) {
    return DragonBonesAnimator::Instance().ShowCrossBombBooster(point_, std::move(onComplete));
}

std::shared_ptr<ExplosionCommand> CrossBombBoosterCommand::Explosion() const {
    return std::make_shared<CrossBombBoosterExplosionCommand>(point_);
}
