#pragma once

#include <memory>
#include <vector>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"

// Starts commands side by side and is completed when those are that can tell. The others go on by themselves, at most
// until the end of the level.
class SimultaneousMultiCommand : public LocContext, public IAsyncCommand {
public:
    // Seconds between two starts, and before the first.
    explicit SimultaneousMultiCommand(std::vector<std::shared_ptr<ICommand>> commands, float pause = 0,
                                      float startPause = 0)
        : commands_(std::move(commands)), pause_(pause), startPause_(startPause) {}

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;
    void ExecuteAsync();  // on the running level's queue

private:
    bool AllCompleted() const;

    std::vector<std::shared_ptr<ICommand>> commands_;
    float pause_;
    float startPause_;
    bool isCompleted_ = false;
};
