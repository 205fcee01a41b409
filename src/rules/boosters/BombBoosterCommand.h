#pragma once

#include <memory>

#include "rules/boosters/BaseBoosterCommand.h"

class ConfiguredDragonBonesAnimation;
class ExplosionCommand;

// Plays a bomb that comes down on the cell. It explodes at the mark "event_kill" of its animation; without that, at the
// end.
class FallingBombBoosterCommand : public BaseBoosterCommand {
public:
    Routine Execute() override;

protected:
    using BaseBoosterCommand::BaseBoosterCommand;

    virtual ConfiguredDragonBonesAnimation* Show(std::function<void()> onComplete) = 0;
    virtual std::shared_ptr<ExplosionCommand> Explosion() const = 0;

private:
    void Explode();
    void OnAnimationComplete();

    Subscriptions marks_;
    bool exploded_ = false;
};

// The cells around one cell.
class BombBoosterCommand : public FallingBombBoosterCommand {
public:
    BombBoosterCommand(Point point, CompleteAction onCompleteAction)
        : FallingBombBoosterCommand(point, BoosterType::BombBooster, std::move(onCompleteAction)) {}

protected:
    ConfiguredDragonBonesAnimation* Show(std::function<void()> onComplete) override;
    std::shared_ptr<ExplosionCommand> Explosion() const override;
};

// The row and the column of one cell.
class CrossBombBoosterCommand : public FallingBombBoosterCommand {
public:
    CrossBombBoosterCommand(Point point, CompleteAction onCompleteAction)
        : FallingBombBoosterCommand(point, BoosterType::CrossBombBooster, std::move(onCompleteAction)) {}

protected:
    ConfiguredDragonBonesAnimation* Show(std::function<void()> onComplete) override;
    std::shared_ptr<ExplosionCommand> Explosion() const override;
};
