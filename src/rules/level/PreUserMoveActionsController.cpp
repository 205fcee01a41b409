#include "rules/level/PreUserMoveActionsController.h"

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

void PreUserMoveActionsController::OnAdd() {
    auto tryNow = [this] { TryToExecuteCommands(); };
    subscriptions_ += Loc().eventBus->OnCycleEndEvent.Add(this, tryNow);
    if (const auto& hint = Loc().flow->hint) subscriptions_ += hint->OnHintSkipped.Add(this, tryNow);
    containers_ = {std::make_shared<PrelevelBoosterController>()};
    LevelHost::Current().AddActionsBeforeMoves(containers_);
}

void PreUserMoveActionsController::OnRemove() { subscriptions_.End(); }

void PreUserMoveActionsController::TryToExecuteCommands() {
    const auto& tips = Loc().model->tipsModel;
    if (!tips || !tips->isShowed) return;
    StepQueue& queue = *Loc().queue;
    queue.AddIfNotContains(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
    auto chain = std::make_shared<ChainCommand>();
    for (const auto& container : containers_) chain->Add(container->GetActionsChain());
    queue.Add(std::move(chain), StepQueuePriority::Finalize);
    Loc().eventBus->RemoveHandler(this);
}
