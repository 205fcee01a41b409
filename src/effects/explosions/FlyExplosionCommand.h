#pragma once

#include "effects/explosions/ExplosionSource.h"
#include "effects/explosions/FlyPartExplosionCommand.h"

// A fly bomb hits what lies beside it and takes off. The explosion is completed then; what flies goes on by itself.
class FlyExplosionCommand : public ExplosionCommand {
public:
    using GoalAction = FlyPartExplosionCommand::GoalAction;

    explicit FlyExplosionCommand(Ref<Element> element, GoalAction goalAction = {})
        : source_(std::move(element)), goalAction_(std::move(goalAction)) {}

    void OnSetOff() override { source_.SetOff(); }

protected:
    Routine Explode() override;

private:
    ExplosionSource source_;
    GoalAction goalAction_;
};
