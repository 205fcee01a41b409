#pragma once

#include "rules/boosters/BaseBoosterCommand.h"

enum class BombExplosionSound;

// Something that is thrown along a row or column.
class LineBombBoosterCommand : public BaseBoosterCommand {
public:
    // It starts at `matchPoint`; `visualExplosionAction` throws what is seen of it.
    LineBombBoosterCommand(BoosterType type, Point point, Point matchPoint, Point direction,
                           std::function<void()> visualExplosionAction, CompleteAction onCompleteAction,
                           BombExplosionSound sound)
        : BaseBoosterCommand(point, type, std::move(onCompleteAction)),
          matchPoint_(matchPoint),
          direction_(direction),
          visualExplosionAction_(std::move(visualExplosionAction)),
          sound_(sound) {}

    Routine Execute() override;

private:
    void OnAnimationEnd();

    Point matchPoint_;
    Point direction_;
    std::function<void()> visualExplosionAction_;
    BombExplosionSound sound_;
};
