#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/StepQueuePriority.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

// The one scheduler of the running level. Queued commands run one at a time, the highest priority first; one that runs
// is never interrupted, and stays in its list until it has ended. Commands can be queued from the creation on and run
// from the component's start until Stop or the level's end.
class StepQueue : public Component {
public:
    Event<> OnStep;  // every time that the pieces have fallen

    void Add(std::shared_ptr<ICommand> command, StepQueuePriority priority);
    // Not when the last one waiting there is of the same class.
    void AddIfNotRepeat(std::shared_ptr<ICommand> command, StepQueuePriority priority);
    // Not when any one there is of the same class.
    void AddIfNotContains(std::shared_ptr<ICommand> command, StepQueuePriority priority);

    // Starts the command inside this call, beside the queue. What is queued at its priority and below waits until it
    // has completed.
    void ExecuteSimultaniously(std::shared_ptr<IAsyncCommand> command, StepQueuePriority priority);

    bool IsQueueBusy() const;
    bool IsBusyBefore(StepQueuePriority priority) const;  // with what comes before that one
    int Count() const;                                    // without those that run beside the queue
    std::string ToString() const;                         // what runs and waits, for whoever wonders why it doesn't end

    // Ends everything that runs or waits. What is queued afterwards never runs, what is started beside the queue does.
    void Stop();

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    struct Lane {
        std::vector<std::shared_ptr<ICommand>> commands;  // the first may be running
        std::vector<std::shared_ptr<IAsyncCommand>> asyncCommands;

        bool IsBusy() const { return !commands.empty() || !asyncCommands.empty(); }
    };
    Lane& At(StepQueuePriority priority) { return lanes_[static_cast<size_t>(priority)]; }
    Routine Schedule();
    // The first command that may run now; none while there is nothing to do or something to wait for.
    Lane* NextLane();

    std::array<Lane, kStepQueuePriorities> lanes_;
    bool stopped_ = false;
};
