/*
 * Replaces the current level with a new one and makes it playable. The constructor lines up the
 * build steps; Execute destroys the old Location, sets a fresh one, runs the steps on it, then
 * fits the view to the grid and starts play. Unless it is a simulation, Startup then queues the
 * intro and the first fall.
 */
#include "rules/builders/BuildLocCommand.h"

#include "app/App.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/LocationGrid.h"
#include "effects/view/ViewGroup.h"
#include "rules/builders/HideLocationCommand.h"
#include "rules/builders/InitGoalCommand.h"
#include "rules/builders/InitGridCommand.h"
#include "rules/builders/InitGridNavigationCommand.h"
#include "rules/builders/InitLocCommand.h"
#include "rules/builders/InitLocControllersCommand.h"
#include "rules/builders/ShowGoalAnnounceCommand.h"
#include "rules/builders/ShowLocationCommand.h"
#include "rules/commands/CycleCommands.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/SimpleCommands.h"
#include "rules/turn/StepQueue.h"

BuildLocCommand::BuildLocCommand(std::shared_ptr<LocationData> data, bool simulation) : simulation_(simulation) {
    auto config = data->levelData->ConfigData();
    // The order counts: the grid step uses the level's model and view, and the goal step counts
    // the pieces that the grid step has put down.
    Add(std::make_shared<InitLocCommand>(data));
    Add(std::make_shared<InitGridCommand>(config->grid, config->gravityDirection));
    Add(std::make_shared<InitLocControllersCommand>(data));
    Add(std::make_shared<InitGridNavigationCommand>(config));
    Add(std::make_shared<InitGoalCommand>(config));
}

Routine BuildLocCommand::Execute() {
    if (App::Location()) App::Location()->Destroy();
    // The new Location must be in place before the chain runs, since the steps fill it through
    // Loc().
    App::SetLocation(std::make_shared<Location>());
    co_yield ChainCommand::Execute();
    Location& level = Loc();
    // The grid has no size to read until the chain has created it.
    level.view->gridPositioner->Initialize(level.grid->SizeX(), level.grid->SizeY());
    level.Play();
    if (!simulation_) Startup();
}

void BuildLocCommand::Startup() {
    constexpr float kEmptyScreenSeconds = 0.5f;
    StepQueue& queue = *Loc().queue;
    // The board is shrunk before the pause and the announcement, so it stays out of sight until
    // ShowLocationCommand. The fall is queued after that, and the last two steps have the Finalize
    // priority.
    queue.Add(std::make_shared<HideLocationCommand>(), StepQueuePriority::Automatch);
    queue.Add(std::make_shared<PauseCommand>(kEmptyScreenSeconds), StepQueuePriority::Automatch);
    queue.Add(std::make_shared<ShowGoalAnnounceCommand>(), StepQueuePriority::Automatch);
    queue.Add(std::make_shared<ShowLocationCommand>(), StepQueuePriority::Automatch);
    queue.AddIfNotRepeat(std::make_shared<GravityCommand>(false), StepQueuePriority::Automatch);
    queue.Add(std::make_shared<FinalizeCommand>(), StepQueuePriority::Finalize);
    queue.Add(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
}
