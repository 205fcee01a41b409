/*
 * Runs the combinations in which a fly bomb carries another bomb to its goal. Explode holds both
 * pieces locked under the activation for one step and then kills them; the animation's callbacks
 * hit the surroundings and launch the flight. The flight goes through the step queue as a command
 * of its own, and OnFirstBombHit sets off the cargo where it lands. Subclasses supply the
 * animation, the flying type and the cargo.
 */
#include "effects/combinations/FlyCargoExplosionCommand.h"

#include "board/config/LocConfig.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/BombActivationAnimation.h"
#include "effects/combinations/CombinationSounds.h"
#include "effects/explosions/FlyPartExplosionCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

const Ref<Element>& FlyCargoExplosionCommand::FlyElement() const {
    return element1_->type == ElementType::FlyBomb ? element1_ : element2_;
}

const Ref<Element>& FlyCargoExplosionCommand::CargoElement() const {
    return element1_->type == ElementType::FlyBomb ? element2_ : element1_;
}

Routine FlyCargoExplosionCommand::Explode() {
    // Cleared for each run, so that neither the hit around nor the end of the animation counts as
    // done from an earlier one.
    aroundHit_ = matchAnimCompleted_ = false;
    co_yield MoveMatchedElement();

    Record(*this);
    // They stay until the activation covers them.
    Lock(element1_, true);
    Lock(element2_, true);
    HitCell(matchPoint_, ElementType::FlyBomb, HitType::Dirrect);
    if (auto* activation = ShowActivation(WhileThere([this] { OnMatchAnimComplete(); })))
        activation->SetCallbacks(WhileThere([this] { HitAround(); }), {});
    PlayCombinationSound(&GyperReactionsSounds::flyBombGyperReaction);
    co_yield Seconds{LocConfig::StepTime()};

    Lock(element1_, false);
    Lock(element2_, false);
    Kill(CargoElement(), FlyElement()->type);
    Kill(FlyElement(), CargoElement()->type);
    while (!matchAnimCompleted_) co_yield NextFrame{};
}

void FlyCargoExplosionCommand::HitAround() {
    aroundHit_ = true;
    OnFlyHit();
}

// The fly bomb flies on when the combination is over, and the next one of this pair may begin meanwhile.
void FlyCargoExplosionCommand::OnMatchAnimComplete() {
    if (!aroundHit_) HitAround();  // the animation had no mark for it
    BeforeTakeOff();
    // The landing callback shares ownership of this command, as the flight can outlast Explode.
    // Infection is read now and carried along, because a later pair could change it before the
    // landing.
    auto self = std::static_pointer_cast<FlyCargoExplosionCommand>(shared_from_this());
    auto land = [self, infectCargo = Infected()](Point goal) { return self->OnFirstBombHit(goal, infectCargo); };
    auto flight = std::make_shared<FlyPartExplosionCommand>(matchPoint_, land, false, FlyingType());
    Loc().queue->ExecuteSimultaniously(std::move(flight), StepQueuePriority::Automove);
    matchAnimCompleted_ = true;
}

Routine FlyCargoExplosionCommand::OnFirstBombHit(Point goal, bool infectCargo) {
    HitCell(goal, ElementType::FlyBomb, HitType::DirectFly);
    auto cargo = Cargo(goal);
    if (infectCargo) cargo->Infect();
    co_yield cargo->Run();
}
