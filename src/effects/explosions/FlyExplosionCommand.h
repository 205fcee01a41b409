#pragma once

#include <functional>

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Element;
struct Point;

// A bomb that flies to where it is needed most.
class FlyExplosionCommand : public ExplosionCommand {
public:
    using GoalAction = std::function<Routine(Point)>;

    explicit FlyExplosionCommand(Ref<Element> element, GoalAction goalAction = {})
        : element_(std::move(element)), goalAction_(std::move(goalAction)) {}

protected:
    Routine Explode() override;

private:
    Ref<Element> element_;
    GoalAction goalAction_;
};
