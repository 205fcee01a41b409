/*
 * Derives a level's goals and its limit from the shared configuration, in that order and within
 * one run of Execute.
 */
#pragma once

#include <memory>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "foundation/types/ElementType.h"

class IGoal;
class LevelConfigData;
class RemoveTaskConfigData;

// What the level asks for, and how many moves there are for it.
class InitGoalCommand : public LocContext, public ICommand {
public:
    explicit InitGoalCommand(std::shared_ptr<LevelConfigData> config) : config_(std::move(config)) {}

    Routine Execute() override;

private:
    void SetGoal();
    // Creates the goal and returns it for the caller to put in the list; AddRemoveGoal does both
    // itself.
    IGoal& CombinationsGoal(const RemoveTaskConfigData& task);
    // Needs the filled grid, because the target can depend on what lies there.
    int Total(const RemoveTaskConfigData& task) const;
    void AddTriggersGoal();
    void AddBackgroundInfectionGoal();
    void AddBackCollectableGoal();
    void AddRemoveGoal(ElementType type, int total);
    void SetRestriction();

    std::shared_ptr<LevelConfigData> config_;
};
