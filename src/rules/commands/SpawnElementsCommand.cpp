/*
 * Turns the results of matched figures into pieces and stays incomplete until the bombs among them
 * have finished their creation. Plain pieces go into the grid at once, while each bomb gets a
 * command of its own that runs in the queue and is watched here. A second command later takes the
 * lock off the bombs.
 */
#include "rules/commands/SpawnElementsCommand.h"

#include "board/armour/BombArmor.h"
#include "board/armour/PieceSounds.h"
#include "board/config/ElementTypeMap.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/movers/AnimationMover.h"
#include "engine/scene/Clock.h"
#include "rules/commands/AnimateSpawnCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine SpawnElementsCommand::Execute() {
    isCompleted_ = false;
    // Keeps the command going for a tenth of a step even when there is no bomb to wait for.
    double minSpawnFinishTime = Clock::Time() + LocConfig::StepTime() / 10;
    for (const SpawnData& data : spawnDatas_) Spawn(data);
    while (!animatedSpawnCommands_.empty() || Clock::Time() < minSpawnFinishTime) {
        std::erase_if(animatedSpawnCommands_, [](const auto& command) { return command->IsCompleted(); });
        co_yield EndOfFrame{};
    }
    isCompleted_ = true;
}

void SpawnElementsCommand::Spawn(const SpawnData& data) {
    AnimatePrimitives(data);
    if (!ElementTypeMap::IsBomb(data.type)) {
        SpawnExtentions::SpawnAndAddElement(Loc(), data.type, data.point, data.color);
        return;
    }
    auto command = std::make_shared<AnimateSpawnCommand>(data, true);
    // The list shares the command with the queue, so that its completion can be read here.
    animatedSpawnCommands_.push_back(command);
    Loc().queue->ExecuteSimultaniously(std::move(command), StepQueuePriority::Automatch);
    PlayPieceSound(&ElementsSounds::bombCreation);
}

void SpawnElementsCommand::AnimatePrimitives(const SpawnData& data) {
    for (const Ref<AnimationMover>& mover : data.movers)
        if (mover) mover->Tween(data.point, LocConfig::StepTime() * 0.5f, true);
}

// What a lock or honey holds stays locked: it is neither a move nor something that can still explode.
Routine UnlockSpawnedBombs::Execute() {
    const LocationGrid& grid = *Loc().grid;
    // Goes over the whole board, so older bombs are unlocked too unless something lies on the
    // blocker layer at their cell.
    for (const Ref<Element>& piece : grid.GetAllElements())
        if (dynamic_cast<BombArmor*>(piece->armor.Get()) && !grid.Contains(piece->point.ToLayer(Layer::Blocker)))
            piece->armor->isLocked = false;
    co_return;
}
