/*
 * Kills the colour bomb, settles on a colour and sends a ray from the bomb's cell to each target
 * of that colour. The targets are fixed when the rays start, but the damage is done when a ray
 * arrives. The command lasts until the rays have landed and the bomb's own animation has ended.
 */
#include "effects/explosions/ColorExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/LocModel.h"
#include "board/model/Painter.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "effects/animation/Effector.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/Pending.h"
#include "effects/view/ViewGroup.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Flow.h"
#include "rules/level/Location.h"
#include "rules/level/RestrictionsController.h"

// If both are colour bombs, the first is the source and the second the other piece. If the bomb is
// the second one, the roles are exchanged.
ColorExplosionCommand::ColorExplosionCommand(Element& element1, Element& element2)
    : source_(Ref(element1.type == ElementType::ColorBomb ? element1 : element2)),
      otherElement_(element1.type == ElementType::ColorBomb ? element2 : element1) {}

Routine ColorExplosionCommand::Explode() {
    // Cleared before the animation starts, because its callback ends the wait at the bottom.
    animationFinished_ = false;
    source_.Begin();
    co_yield EndOfFrame{};
    // The cell is kept because the animation and the rays start from it after the bomb is dead.
    centralPoint_ = source_.Kill(ElementType::ColorBomb);
    if (otherElement_ && otherElement_->armor) otherElement_->armor->Hit(ElementType::ColorBomb, HitType::Dirrect);
    ShootingExtentions::Hit(*Loc().grid, centralPoint_, ElementType::ColorBomb, HitType::Dirrect, Infected());

    bool isGiven = otherElement_ && otherElement_->colorizer;
    color_ = isGiven ? otherElement_->colorizer->Color() : Loc().model->painter->GetMostCommonOnGridColor();
    Loc().flow->restrictions->ColorBombRestrict(color_);
    Loc().view->elementsAnimator->ShowBombExplosion(ElementType::ColorBomb, centralPoint_,
                                                    WhileThere([this] { animationFinished_ = true; }));
    PlayBombExplosion(BombExplosionSound::Color);
    co_yield HitTargets();
    while (!animationFinished_) co_yield NextFrame{};
    co_yield NextFrame{};
}

// What lies under honey is safe.
std::vector<Point> ColorExplosionCommand::Targets() const {
    const LocationGrid& grid = *Loc().grid;
    auto isUnderHoney = [&](const Element& piece) {
        Point over = piece.point.ToLayer(Layer::Blocker);
        // Both conditions must hold: a locked piece without honey above it stays a target, and so
        // does an unlocked one beneath honey.
        return piece.armor && piece.armor->isLocked && grid.Contains(over) &&
               grid[over]->type == ElementType::HoneyBlocker;
    };
    std::vector<Point> targets;
    for (const Ref<Element>& piece : SearchExtentions::FindElementsOfColor(grid, color_))
        if (!isUnderHoney(*piece)) targets.push_back(piece->point);
    return targets;
}

Routine ColorExplosionCommand::HitTargets() {
    Pending rays;
    // Targets are cells, not pieces, so a ray hits whatever is in the cell when it lands.
    for (Point target : Targets()) {
        // The infection is copied at launch, and each ray takes its own entry in the pending
        // count. Without targets there is nothing to wait for.
        auto arrive = [target, infected = Infected(), end = rays.One()] {
            const LocationGrid& grid = *Loc().grid;
            end();
            ShootingExtentions::AreaHit(grid, target, ElementType::ColorBomb, ElementType::ColorBomb, target, infected);
            ExplosionExtentions::AffectExplosionToNear(grid, target);
        };
        Effector::Fly(Effector::ColorBombParticle(), centralPoint_, target, WhileThere(std::move(arrive)));
    }
    Loc().flow->restrictions->ColorBombRelease(color_);
    while (rays.Any()) co_yield NextFrame{};
}
