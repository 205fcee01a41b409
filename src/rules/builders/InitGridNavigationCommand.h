#pragma once

#include <memory>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

class LevelConfigData;

// Finds the level's fall paths, and lays the pipes along them.
class InitGridNavigationCommand : public LocContext, public ICommand {
public:
    explicit InitGridNavigationCommand(std::shared_ptr<LevelConfigData> levelData) : levelData_(std::move(levelData)) {}

    Routine Execute() override;

private:
    static void RefreshPipes();

    std::shared_ptr<LevelConfigData> levelData_;
};
