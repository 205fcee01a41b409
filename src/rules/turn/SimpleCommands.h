#pragma once

#include <functional>

#include "board/turn/ICommand.h"

// Nothing uses it yet.
class CustomCommand : public ICommand {
public:
    explicit CustomCommand(std::function<void()> customAction) : customAction_(std::move(customAction)) {}
    Routine Execute() override;

private:
    std::function<void()> customAction_;
};

// Holds the queue for so many seconds of play.
class PauseCommand : public ICommand {
public:
    explicit PauseCommand(float pause) : pause_(pause) {}
    Routine Execute() override;

private:
    float pause_;
};
