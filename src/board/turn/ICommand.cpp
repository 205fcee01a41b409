/*
 * Wraps a command's execution in an outer routine and ties callbacks to its lifetime.
 */
#include "board/turn/ICommand.h"

#include <utility>

Routine ICommand::Run() { co_yield Execute(); }

std::function<void()> ICommand::WhileThere(std::function<void()> action) {
    // A weak pointer, so a waiting callback doesn't keep the command alive.
    return [self = weak_from_this(), action = std::move(action)] {
        if (self.lock()) action();
    };
}
