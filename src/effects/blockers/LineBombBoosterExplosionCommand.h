#pragma once

#include <functional>

#include "effects/blockers/ShotsExplosionCommand.h"

enum class BombExplosionSound;

// A line that comes in from the edge of the board. The command is completed before the line is: the action tells of
// that.
class LineBombBoosterExplosionCommand : public ShotsExplosionCommand {
public:
    using Action = std::function<void()>;

    // `matchPoint` is where the line begins, `point` the cell that the player chose.
    LineBombBoosterExplosionCommand(Point point, Point matchPoint, Point direction, Action visualExplosionAction,
                                    Action onCompleteAction, BombExplosionSound sound);

protected:
    Routine Explode() override;

private:
    Point point_;
    Point matchPoint_;
    Point direction_;
    Action visualExplosionAction_;
    Action onCompleteAction_;
    BombExplosionSound sound_;
};
