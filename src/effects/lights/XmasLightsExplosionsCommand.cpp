/*
 * Picks a target for all three lights up front, lets the level host fly them and holds the chain
 * until the host reports the landing. On the way the host calls OnBoosterBlow with a light's
 * number, which chooses the kind of explosion and sends it through the step queue. The completion
 * and shuffle checks are queued only after the landing, and last of all the lights are spent.
 */
#include "effects/lights/XmasLightsExplosionsCommand.h"

#include "board/model/LocModel.h"
#include "effects/lights/XmasLightsExplosions.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/commands/CycleCommands.h"
#include "rules/hits/ExplosionTargetExtentions.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine XmasLightsExplosionsCommand::Execute() {
    for (auto& point : points_) point = ExplosionTargetExtentions::FindBestTarget(*Loc().grid, *Loc().model->goals);
    LevelHost& host = LevelHost::Current();
    host.FlyXmasLights(
        wins_, {points_.begin(), points_.end()},
        [self = weak_from_this(), this](int boosterNum) {
            // The callback keeps only a weak pointer to the command, so a blow reported after the
            // command has gone is dropped.
            if (self.lock()) OnBoosterBlow(boosterNum);
        },
        WhileThere([this] { allLanded_ = true; }));
    while (!allLanded_) co_yield NextFrame{};

    StepQueue& queue = *Loc().queue;
    queue.Add(std::make_shared<CheckCompletion>(), StepQueuePriority::Finalize);
    queue.Add(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
    LevelHost::Current().SpendXmasLights();
}

void XmasLightsExplosionsCommand::OnBoosterBlow(int boosterNum) const {
    std::shared_ptr<ExplosionCommand> explosion;
    if (boosterNum == 0) explosion = std::make_shared<XmasLightsCrossSmallExplosionCommand>(points_[0]);
    if (boosterNum == 1) explosion = std::make_shared<XmasLightsAreaExplosionCommand>(points_[1]);
    if (boosterNum == 2) explosion = std::make_shared<XmasLightsCrossBigExplosionCommand>(points_[2]);
    if (explosion) Loc().queue->ExecuteSimultaniously(std::move(explosion), StepQueuePriority::Automatch);
}
