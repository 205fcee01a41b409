#pragma once

#include <memory>

#include "app/App.h"
#include "effects/view/ViewGroup.h"
#include "engine/scene/World.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

// A level with a queue and a bus and without a board. Tests add what they need.
struct RunningLevel : World {
    RunningLevel() {
        App::SetLocation(location);
        location->view->elementsPool = std::make_shared<PoolsCache>("Location");
        SceneObject& container = *location->view->elementsPool->Container();
        location->eventBus = container.Add<EventBus>();
        location->queue = container.Add<StepQueue>();
    }
    ~RunningLevel() { App::SetLocation(nullptr); }

    StepQueue& Queue() { return *location->queue; }
    EventBus& Bus() { return *location->eventBus; }

    std::shared_ptr<Location> location = std::make_shared<Location>();
};
