#pragma once

#include <functional>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "engine/scene/Event.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/Point.h"

// A booster that the player uses on the board. It spends no move. Its work goes on in what its animation tells of; the
// queue waits until it is completed.
class BaseBoosterCommand : public LocContext, public IAsyncCommand {
public:
    using CompleteAction = std::function<void(Point, BoosterType)>;
    static constexpr const char* KILL_EVENT_NAME = "event_kill";

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;  // queues what ends a move

protected:
    // The action is called when the booster has been spent.
    BaseBoosterCommand(Point point, BoosterType type, CompleteAction onCompleteAction)
        : point_(point), type_(type), onCompleteAction_(std::move(onCompleteAction)) {}

    void TellUsed() const;
    static void QueueGravity();

    Point point_;
    BoosterType type_;
    bool isCompleted_ = false;

private:
    CompleteAction onCompleteAction_;
};
