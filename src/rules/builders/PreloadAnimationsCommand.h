#pragma once

#include <memory>
#include <string>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class LevelConfigData;

// Fills the level's pool with the effects that its pieces and goals are going to need.
class PreloadAnimationsCommand : public LocContext, public ICommand {
public:
    explicit PreloadAnimationsCommand(std::shared_ptr<LevelConfigData> config) : config_(std::move(config)) {}
    Routine Execute() override;

private:
    void CountTypes();
    int Count(ElementType type) const;
    void CacheShooters() const;
    void CacheTasks() const;
    void CacheTypes() const;
    void CachePrimitives() const;
    void CacheBonuses() const;
    static void Cache(const std::string& path, int count);
    static void CacheSteps(const std::string& path, int first, int last, int count);

    std::shared_ptr<LevelConfigData> config_;
    OrderedMap<ElementType, int> typesCounts_;  // on all layers
    OrderedMap<ElementType, int> goalsTypesCounts_;
};
