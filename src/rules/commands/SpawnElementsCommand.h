#pragma once

#include <memory>
#include <vector>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "rules/commands/SpawnData.h"

class AnimateSpawnCommand;

// Makes the pieces of matched figures: plain ones at once, bombs with their creation.
class SpawnElementsCommand : public LocContext, public IAsyncCommand {
public:
    explicit SpawnElementsCommand(std::vector<SpawnData> spawnDatas) : spawnDatas_(std::move(spawnDatas)) {}

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    void Spawn(const SpawnData& data);
    static void AnimatePrimitives(const SpawnData& data);

    std::vector<SpawnData> spawnDatas_;
    std::vector<std::shared_ptr<AnimateSpawnCommand>> animatedSpawnCommands_;  // those that still go on
    bool isCompleted_ = false;
};

// New bombs can't be set off until the pieces have fallen. This is the end of that.
class UnlockSpawnedBombs : public LocContext, public ICommand {
public:
    Routine Execute() override;
};
