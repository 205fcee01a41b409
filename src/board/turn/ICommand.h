#pragma once

#include <functional>
#include <memory>

#include "engine/scene/Routine.h"

// One step of what happens on the board: a swap, a fall, an explosion, a dialog between moves. Made with
// std::make_shared for one run, and queued on the running level's StepQueue.
class ICommand : public std::enable_shared_from_this<ICommand> {
public:
    virtual ~ICommand() = default;

    virtual Routine Execute() = 0;

    // Runs the command for somebody who waits for it: an error ends the command, not the one who waits.
    Routine Run();

protected:
    // For effects that call back: the action does nothing once the command is gone.
    std::function<void()> WhileThere(std::function<void()> action);
};
