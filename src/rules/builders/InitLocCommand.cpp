/*
 * Sets up a level's shared services in an order where each step uses what earlier ones left on the
 * level or its model. The pool comes first, since the preloads fill it and its container carries
 * the controllers, the event bus and the step queue. The bus and the random controller must exist
 * before the colours are chosen, and the painter that holds the colours before the spawn
 * restrictions are sized. At the end the queue is tied to the bus and the level host is told that
 * the level has started.
 */
#include "rules/builders/InitLocCommand.h"

#include "app/AppView.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocConfig.h"
#include "board/config/LocationData.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/UndoRedo.h"
#include "board/model/LocModel.h"
#include "board/model/Painter.h"
#include "board/model/Score.h"
#include "board/model/SpawnRestrictions.h"
#include "board/model/TypeSpawnRestriction.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/ViewGroup.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/builders/PreloadAnimationsCommand.h"
#include "rules/builders/PreloadElementsCommand.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "rules/level/PauseController.h"
#include "rules/level/PreUserMoveActionsController.h"
#include "rules/level/RestrictionsController.h"
#include "rules/level/TipsLocationController.h"
#include "rules/parasite/ParasiteController.h"
#include "rules/turn/CycleController.h"
#include "rules/turn/DelayedActionInvoker.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/FlowController.h"
#include "rules/turn/RandomController.h"
#include "rules/turn/StepQueue.h"

Routine InitLocCommand::Execute() {
    auto config = locationData_->levelData->ConfigData();
    LocModel& model = *Loc().model;
    model.locationData = locationData_;
    InitializePool(*config);
    // Both preloads write into the pool made just above and share this config object, which is
    // changed only later, when the spawn types are merged.
    co_yield std::make_shared<PreloadElementsCommand>(config)->Run();
    co_yield std::make_shared<PreloadAnimationsCommand>(config)->Run();
    co_yield NextFrame{};  // what follows takes as long again
    AddControllers(*config);
    InitializeBackground();
    InitializeColor(config->colors);
    Loc().flow->random->SetTestMode(config->testRandomMode);
    InitializeSpawnRestrictions(config->spawnTypes);
    model.defaultGravity.SetValue(config->gravityDirection);
    // The lambda holds its own reference to the bus, and the bus is also passed as the first
    // argument of the subscription.
    Loc().queue->OnStep.Add(Loc().eventBus.Get(), [bus = Loc().eventBus] { bus->Step(); });
    LevelHost::Current().OnLevelStart();
}

void InitLocCommand::InitializePool(const LevelConfigData& config) {
    Loc().view->elementsPool = std::make_shared<PoolsCache>("Location");
    // Shifts the container by half the board so that the board lies around its origin. The
    // division drops the remainder: 9 cells and 8 cells both give -4.
    Point corner{-(config.grid.sizeX / 2), -(config.grid.sizeY / 2)};
    Loc().view->elementsPool->Container()->transform.SetLocalPosition(corner.ToVector());
}

// The bus tells them of everything in this order.
void InitLocCommand::AddControllers(const LevelConfigData& config) {
    Location& level = Loc();
    // Components and handlers go on the pool's container, so the pool must have been made by now.
    SceneObject& container = *level.view->elementsPool->Container();
    level.eventBus = container.Add<EventBus>();
    level.queue = container.Add<StepQueue>();
    EventBus& bus = *level.eventBus;
    level.view->gridPositioner = bus.AddHandler<GridPositioner>();
    level.flow->random = bus.AddHandler<RandomController>();
    level.delayedActionInvoker = bus.AddHandler<DelayedActionInvoker>();
    level.pauseController = container.Add<PauseController>();
    level.decoratorController = container.Add<DecoratorController>();
    // The score joins the bus here, between the components above and the undo handler below, so
    // moving this call changes its place in the order.
    InitializeScore(config);
    level.flow->undoRedo = bus.AddHandler<UndoRedo>();
    level.flow->hint = bus.AddHandler<HintController>();
    level.flow->restrictions = bus.AddHandler<RestrictionsController>();
    bus.AddHandler<FlowController>();
    bus.AddHandler<ParasiteController>();
    bus.AddHandler<CycleController>();
    bus.AddHandler<TipsLocationController>();
    bus.AddHandler<PreUserMoveActionsController>();
}

void InitLocCommand::InitializeScore(const LevelConfigData& config) {
    Score& score = Loc().eventBus->AddHandler<Score>();
    // A level without score settings gets the default numbers.
    ScoreConfigData numbers = config.score.value_or(ScoreConfigData());
    score.Initialize(numbers.baseScore, numbers.threeStarsMultiplier);
    // The model refers to the same score that listens on the bus.
    Loc().model->score = score;
}

void InitLocCommand::InitializeBackground() {
    ViewGroup& view = *Loc().view;
    view.background = view.elementsPool->GetObject<LocationBackground>("Prefabs/LocComponents/LocationBackground");
    // The background is optional: when the pool returns none, the level goes on without it.
    if (view.background) view.background->Init(LevelHost::Current().EpisodeId(), AppView::MainCamera());
}

// Randomly moved on, the colours keep their distances.
void InitLocCommand::InitializeColor(const ColorsConfigData& colors) {
    int count = static_cast<int>(colors.enabledColors.size());
    // Needs the random controller, and is zero when the level does not ask for shuffled colours.
    int offset = colors.randomize ? Loc().flow->random->RandomInt(0, count) : 0;
    std::vector<int> enabled;
    // With six colours of which 0, 1 and 3 are enabled, an offset of 4 gives 4, 5 and 1, as 7
    // wraps round to 1. With an empty list the loop does not run, so nothing is divided by zero.
    for (int i = 0; i < count; ++i)
        if (colors.enabledColors[static_cast<size_t>(i)]) enabled.push_back((offset + i) % count);
    // Applies when no colour is enabled or none is listed; the offset plays no part in it.
    if (enabled.empty()) enabled = {0, 1, 2, 3, 4, 5};
    Painter& painter = Loc().eventBus->AddHandler<Painter>();
    painter.Initialize(enabled);
    Loc().model->painter = painter;
}

void InitLocCommand::InitializeSpawnRestrictions(SpawnTypesConfigData& spawnTypes) {
    LocModel& model = *Loc().model;
    model.spawnRestrictions = std::make_shared<SpawnRestrictions>();
    // Takes the number of colours from the painter, so InitializeColor must have run.
    model.spawnRestrictions->Initialize(static_cast<int>(model.painter->Colors().size()));
    // Changes the level's config in place, and comes before the loop because the loop reads the
    // list without checking that there is one.
    spawnTypes.TryMargeWithDefaultList();
    for (const TypeConfigData& entry : *spawnTypes.typeConfigs)
        if (entry.isActive)
            model.spawnRestrictions->AddSpawnRestriction(entry.type, std::make_shared<TypeSpawnRestriction>(entry));
}
