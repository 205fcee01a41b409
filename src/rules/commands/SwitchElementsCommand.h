#pragma once

#include <functional>

#include "board/pieces/MoveWay.h"
#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Exchanges the pieces of two neighbouring cells of one fall path, which go there along it.
class SwitchElementsCommand : public LocContext, public ICommand {
public:
    SwitchElementsCommand(Point fromPoint, Point toPoint, std::function<void()> onComplete = {})
        : fromPoint_(fromPoint), toPoint_(toPoint), onComplete_(std::move(onComplete)) {}
    Routine Execute() override;

    static void Exchange(Point p1, Point p2);  // in the grid; either cell may be empty

private:
    void Replace() const;
    static void Send(Point to, MoveWay way);  // the piece that belongs there now

    Point fromPoint_;  // the lower one
    Point toPoint_;
    std::function<void()> onComplete_;
};
