/*
 * Runs the prepared board actions before the first move, once the tips are done. OnAdd collects
 * the containers and listens for cycle ends and skipped hints. The first such event that finds the
 * tips shown queues gravity and an ActionsInTurn, then takes the handler off the bus.
 */
#include "rules/level/PreUserMoveActionsController.h"

#include <utility>

#include "board/config/TipModel.h"
#include "board/model/LocModel.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "rules/level/PrelevelBoosterController.h"
#include "rules/turn/ChainCommand.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

namespace {

// The first of them, and then the next when what it has done to the board is over. Those that are left when that has
// decided the level don't come, and cost nothing.
class ActionsInTurn : public LocContext, public ICommand {
public:
    using Containers = std::vector<std::shared_ptr<ILocActionsContainer>>;

    explicit ActionsInTurn(Containers containers) : containers_(std::move(containers)) {}

    Routine Execute() override {
        LocState state = Loc().State();
        if (state == LocState::CompletedMode || state == LocState::Win || state == LocState::Lose) co_return;
        // A pause only puts the actions off: nothing is erased, and the same list is queued again,
        // so that the state is checked anew after it.
        if (state == LocState::Pause) {
            while (Loc().State() == LocState::Pause) co_yield NextFrame{};
        } else {
            co_yield containers_.front()->GetActionsChain()->Run();
            // With three containers, the first run leaves two for the next command, then one, then
            // none.
            containers_.erase(containers_.begin());
        }
        if (!containers_.empty())
            Loc().queue->Add(std::make_shared<ActionsInTurn>(containers_), StepQueuePriority::Finalize);
    }

private:
    Containers containers_;
};

}  // namespace

void PreUserMoveActionsController::OnAdd() {
    auto tryNow = [this] { TryToExecuteCommands(); };
    subscriptions_ += Loc().eventBus->OnCycleEndEvent.Add(this, tryNow);
    if (const auto& hint = Loc().flow->hint) subscriptions_ += hint->OnHintSkipped.Add(this, tryNow);
    LevelHost::Current().AddActionsBeforeMoves(containers_);
    // Comes after whatever the host has added, and makes sure that the list isn't empty, which
    // front() in the first run relies on.
    containers_.push_back(std::make_shared<PrelevelBoosterController>());
}

void PreUserMoveActionsController::OnRemove() { subscriptions_.End(); }

void PreUserMoveActionsController::TryToExecuteCommands() {
    const auto& tips = Loc().model->tipsModel;
    if (!tips || !tips->isShowed) return;
    StepQueue& queue = *Loc().queue;
    queue.AddIfNotContains(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
    queue.Add(std::make_shared<ActionsInTurn>(containers_), StepQueuePriority::Finalize);
    Loc().eventBus->RemoveHandler(this);
}
