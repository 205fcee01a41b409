/*
 * Runs several commands as one: after the first pause their routines go to StaticAnimator, and
 * then the end of each frame is used to ask whether the asynchronous ones are completed.
 */
#include "rules/turn/SimultaneousMultiCommand.h"

#include <algorithm>

#include "effects/animation/StaticAnimator.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine SimultaneousMultiCommand::Execute() {
    isCompleted_ = false;
    // An empty list completes at once, without the start pause.
    if (!commands_.empty()) {
        co_yield Seconds{startPause_};
        std::vector<Routine> routines;
        for (const auto& command : commands_) routines.push_back(command->Run());
        co_yield StaticAnimator::PlaySimultaniously(std::move(routines), pause_);
        while (!AllCompleted()) co_yield EndOfFrame{};
    }
    isCompleted_ = true;
}

void SimultaneousMultiCommand::ExecuteAsync() {
    // The queue shares ownership, so a shared_ptr must already own this command.
    auto self = std::static_pointer_cast<SimultaneousMultiCommand>(shared_from_this());
    Loc().queue->ExecuteSimultaniously(std::move(self), StepQueuePriority::Automatch);
}

bool SimultaneousMultiCommand::AllCompleted() const {
    return std::ranges::all_of(commands_, [](const auto& command) {
        auto* async = dynamic_cast<IAsyncCommand*>(command.get());
        return !async || async->IsCompleted();
    });
}
