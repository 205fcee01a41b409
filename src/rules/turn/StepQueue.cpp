/*
 * Keeps the level's commands in lanes, one for each priority, and runs them from a single routine.
 * Schedule asks NextLane for the first lane that may go on, waits for its front command and then
 * removes it. Commands started beside the queue are listed in their lane too, where they hold up
 * Schedule until they are completed.
 */
#include "rules/turn/StepQueue.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <functional>
#include <typeinfo>

#include "rules/commands/GravityCommand.h"

namespace {

// Some compilers put the length before the class name, as in 12PauseCommand, which becomes
// PauseCommand. The min keeps a name without other characters from throwing in substr.
std::string NameOf(const ICommand& command) {
    std::string name = typeid(command).name();
    return name.substr(std::min(name.find_first_not_of("0123456789"), name.size()));
}

bool OfOneClass(const ICommand& one, const ICommand& other) { return typeid(one) == typeid(other); }

}  // namespace

void StepQueue::Add(std::shared_ptr<ICommand> command, StepQueuePriority priority) {
    At(priority).commands.push_back(std::move(command));
}

void StepQueue::AddIfNotRepeat(std::shared_ptr<ICommand> command, StepQueuePriority priority) {
    const auto& there = At(priority).commands;
    if (there.empty() || !OfOneClass(*there.back(), *command)) Add(std::move(command), priority);
}

void StepQueue::AddIfNotContains(std::shared_ptr<ICommand> command, StepQueuePriority priority) {
    if (std::ranges::none_of(At(priority).commands, [&](const auto& one) { return OfOneClass(*one, *command); }))
        Add(std::move(command), priority);
}

void StepQueue::ExecuteSimultaniously(std::shared_ptr<IAsyncCommand> command, StepQueuePriority priority) {
    Start(command->Run());
    auto& running = At(priority).asyncCommands;
    // A command started again while it is still listed gets no second entry.
    if (std::ranges::find(running, command) == running.end()) running.push_back(std::move(command));
}

bool StepQueue::IsQueueBusy() const { return std::ranges::any_of(lanes_, &Lane::IsBusy); }

bool StepQueue::IsBusyBefore(StepQueuePriority priority) const {
    // Lanes lie in the order of the enum's values: for a priority of value 2, lanes 0 and 1 are
    // asked.
    return std::any_of(lanes_.begin(), lanes_.begin() + static_cast<int>(priority), std::mem_fn(&Lane::IsBusy));
}

int StepQueue::Count() const {
    size_t count = 0;
    for (const Lane& lane : lanes_) count += lane.commands.size();
    return static_cast<int>(count);
}

std::string StepQueue::ToString() const {
    std::vector<std::string> names;
    auto add = [&](const auto& command) { names.push_back(NameOf(*command)); };
    for (const Lane& lane : lanes_) {
        for (const auto& command : lane.asyncCommands) add(command);
        for (const auto& command : lane.commands) add(command);
    }
    return fmt::format("{}", fmt::join(names, ", "));
}

void StepQueue::Stop() {
    // Remembered so that a queue stopped before its start never begins Schedule.
    stopped_ = true;
    StopRoutines();
    lanes_ = {};
}

void StepQueue::OnStart() {
    if (!stopped_) Start(Schedule());
}

void StepQueue::OnDestroy() { Stop(); }

// While a command of a lane runs beside the queue, that lane and all below it wait; those above go on.
StepQueue::Lane* StepQueue::NextLane() {
    for (Lane& lane : lanes_) {
        // Completed commands leave their list only here or in Stop, so until the next pass a lane
        // may still count as busy.
        std::erase_if(lane.asyncCommands, [](const auto& command) { return command->IsCompleted(); });
        if (!lane.asyncCommands.empty()) return nullptr;
        if (!lane.commands.empty()) return &lane;
    }
    return nullptr;
}

Routine StepQueue::Schedule() {
    for (;;) {
        Lane* lane = NextLane();
        if (!lane) {
            // Without this wait the loop would spin inside one frame.
            co_yield EndOfFrame{};
            continue;
        }
        // Shares ownership, because the command is still looked at after it has left the list.
        std::shared_ptr<ICommand> command = lane->commands.front();
        co_yield command->Run();
        lane->commands.erase(lane->commands.begin());
        if (dynamic_cast<GravityCommand*>(command.get())) OnStep();
    }
}
