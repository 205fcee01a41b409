#pragma once

#include <functional>

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Element;
struct Point;

// An emptied box jumps off the board and frees all its cells.
class BoxWithDonutsExplosionCommand : public ExplosionCommand {
public:
    using GoalAction = std::function<Routine(Point)>;

    explicit BoxWithDonutsExplosionCommand(Ref<Element> element, GoalAction goalAction = {})
        : element_(std::move(element)), goalAction_(std::move(goalAction)) {}

protected:
    Routine Explode() override;

private:
    Ref<Element> element_;
    GoalAction goalAction_;
};
