/*
 * Clears the board from the match point outwards: both bombs are killed, then a particle flies to
 * each filled cell and hits it on arrival. HitTargets launches them in random order and waits for
 * the last to land, while Explode also waits for the blast animation, whose end sets
 * animComplete_.
 */
#include "effects/combinations/ColorColorExplosionCommand.h"

#include <vector>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "effects/animation/Effector.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/Pending.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Location.h"
#include "rules/turn/RandomUtils.h"

Routine ColorColorExplosionCommand::Explode() {
    // Reset for each run: a true value left from an earlier one would end the wait for the
    // animation at once.
    animComplete_ = false;
    Record(*this);
    co_yield MoveMatchedElement();
    Kill(element1_, ElementType::ColorBomb);
    Kill(element2_, ElementType::ColorBomb);
    HitCell(matchPoint_, ElementType::ColorBomb, HitType::Dirrect);
    Loc().view->elementsAnimator->ShowBombExplosion(ElementType::ColorBomb, matchPoint_,
                                                    WhileThere([this] { animComplete_ = true; }));
    co_yield HitTargets();
    while (!animComplete_) co_yield EndOfFrame{};
}

// In no order, two in each frame.
Routine ColorColorExplosionCommand::HitTargets() {
    constexpr int kInOneFrame = 2;
    const LocationGrid& grid = *Loc().grid;
    std::vector<Point> points;
    for (Point p : grid.GetEnumerable(Layer::Match)) points.push_back(p);
    RandomUtils::RandomizeList(points);

    Pending particles;
    int started = 0;
    for (Point p : points) {
        // The points were listed before the frames went by, so a cell may be empty by now. It is
        // skipped and doesn't count towards the two of this frame.
        if (!grid[p]) continue;
        SendParticle(p, particles.One());
        if (++started % kInOneFrame == 0) co_yield NextFrame{};
    }
    while (particles.Any()) co_yield NextFrame{};
}

void ColorColorExplosionCommand::SendParticle(Point target, std::function<void()> arrived) {
    auto hit = [this, target, arrived = std::move(arrived)] {
        arrived();
        HitCell(target, ElementType::ColorBomb, HitType::Dirrect, matchPoint_);
    };
    Effector::Fly(Effector::ColorColorParticle(), matchPoint_, target, WhileThere(std::move(hit)));
}
