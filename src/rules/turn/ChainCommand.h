/*
 * Two commands made of other commands, one for the queue and one that runs beside it and reports
 * when it is done. The list is filled through the constructor or Add, and its order is the order
 * of execution.
 */
#pragma once

#include <memory>
#include <vector>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"

// Runs commands one after another. The list must not change while the chain runs.
class ChainCommand : public LocContext, public ICommand {
public:
    std::vector<std::shared_ptr<ICommand>> commands;

    ChainCommand() = default;
    explicit ChainCommand(std::vector<std::shared_ptr<ICommand>> commands) : commands(std::move(commands)) {}

    void Add(std::shared_ptr<ICommand> command) { commands.push_back(std::move(command)); }

    Routine Execute() override;
};

// The same beside the queue.
class ChainAsyncCommand : public LocContext, public IAsyncCommand {
public:
    std::vector<std::shared_ptr<ICommand>> commands;

    ChainAsyncCommand() = default;
    explicit ChainAsyncCommand(std::vector<std::shared_ptr<ICommand>> commands) : commands(std::move(commands)) {}

    void Add(std::shared_ptr<ICommand> command) { commands.push_back(std::move(command)); }

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    // Becomes true only after the last command, and Execute clears it again at the start of each
    // run.
    bool isCompleted_ = false;
};
