#pragma once

#include <functional>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "foundation/types/Point.h"

// Exchanges the pieces of two cells of one fall path, which go there along it.
class SwitchElementsCommand : public LocContext, public ICommand {
public:
    SwitchElementsCommand(Point from, Point to, std::function<void()> onComplete = {})
        : from_(from), to_(to), onComplete_(std::move(onComplete)) {}
    Routine Execute() override;

private:
    Point from_;
    Point to_;
    std::function<void()> onComplete_;
};
