#pragma once

#include <functional>

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Element;
struct Point;

// A surprise box sends what it holds to pieces of the board, which it replaces.
class SurpriseBoxExplosionCommand : public ExplosionCommand {
public:
    using GoalAction = std::function<Routine(Point)>;

    explicit SurpriseBoxExplosionCommand(Ref<Element> element, GoalAction goalAction = {})
        : element_(std::move(element)), goalAction_(std::move(goalAction)) {}

protected:
    Routine Explode() override;

private:
    Ref<Element> element_;
    GoalAction goalAction_;
};
