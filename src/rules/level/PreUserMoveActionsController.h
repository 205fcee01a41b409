#pragma once

#include <memory>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"

class ILocActionsContainer;

// Does once, after the level's tips, what must happen on the board before the first move, and leaves the bus.
class PreUserMoveActionsController : public LocController {
public:
    void OnAdd() override;
    void OnRemove() override;

private:
    void TryToExecuteCommands();

    std::vector<std::shared_ptr<ILocActionsContainer>> containers_;
    Subscriptions subscriptions_;
};
