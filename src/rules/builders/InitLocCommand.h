#pragma once

#include <memory>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

class ColorsConfigData;
class LevelConfigData;
class LocationData;
class SpawnTypesConfigData;

// Makes what a running level works with: its pool, its queue, its controllers, its colours and its spawn rules.
class InitLocCommand : public LocContext, public ICommand {
public:
    explicit InitLocCommand(std::shared_ptr<LocationData> data) : locationData_(std::move(data)) {}

    Routine Execute() override;

private:
    void InitializePool(const LevelConfigData& config);
    void AddControllers(const LevelConfigData& config);
    void InitializeScore(const LevelConfigData& config);
    void InitializeBackground();
    void InitializeColor(const ColorsConfigData& colors);
    void InitializeSpawnRestrictions(SpawnTypesConfigData& spawnTypes);

    std::shared_ptr<LocationData> locationData_;
};
