/*
 * Plays the combination of two fly bombs as a coroutine that waits on an animation. The
 * animation's callbacks do the work: its mark hits the cells around the match point, and its end
 * queues three flying parts. If the mark has not come by then, the end does the hit as well.
 * Explode stays alive until the parts report that their warm-up is finished.
 */
#include "effects/combinations/FlyFlyExplosionCommand.h"

#include <algorithm>

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/PointUtils.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/BombActivationAnimation.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/combinations/CombinationSounds.h"
#include "effects/explosions/FlyPartExplosionCommand.h"
#include "effects/view/ViewGroup.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// Where the three begin, from the middle of the cell.
constexpr Vec3 kTakeOffs[] = {{-113, 86, 0}, {0, 0, 0}, {148, -67, 0}};

}  // namespace

Routine FlyFlyExplosionCommand::Explode() {
    aroundHit_ = matchAnimFinished_ = false;
    explosions_.clear();
    Record(*this);
    Lock(element1_, true);
    Lock(element2_, true);
    co_yield MoveMatchedElement();

    auto* activation = Loc().view->elementsAnimator->ShowGyperExplosion(matchPoint_, element1_->type, element2_->type,
                                                                        WhileThere([this] { OnMatchAnimComplete(); }));
    if (activation) activation->SetCallbacks(WhileThere([this] { OnFlyHit(); }), {});
    PlayCombinationSound(&GyperReactionsSounds::flyFlyGyperReaction);
    co_yield Seconds{LocConfig::StepTime()};

    Lock(element1_, false);
    Lock(element2_, false);
    // Each piece is killed in the name of the other's type, after both locks are lifted.
    Kill(element1_, element2_->type);
    Kill(element2_, element1_->type);
    while (!matchAnimFinished_ || !AllTookOff()) co_yield EndOfFrame{};
    co_yield EndOfFrame{};
}

void FlyFlyExplosionCommand::OnFlyHit() {
    aroundHit_ = true;
    const LocationGrid& grid = *Loc().grid;
    for (Point step : PointUtils::GetPointsInRadius(1, true)) {
        Point p = matchPoint_ + step;
        // Near the edge of the board some of the surrounding points do not exist.
        if (!grid.Exist(p)) continue;
        HitCell(p, ElementType::FlyBomb, HitType::Dirrect);
        ExplosionExtentions::AffectExplosionToNear(grid, p);
    }
}

void FlyFlyExplosionCommand::OnMatchAnimComplete() {
    if (!aroundHit_) OnFlyHit();  // the animation had no mark for it
    for (Vec3 from : kTakeOffs) {
        auto part = std::make_shared<FlyPartExplosionCommand>(matchPoint_, nullptr, false, ElementType::FlyBomb, from);
        if (Infected()) part->Infect();
        // The list shares ownership with the queue, so a part can still be asked about its warm-up
        // after the queue has let go of it.
        explosions_.push_back(part);
        Loc().queue->ExecuteSimultaniously(std::move(part), StepQueuePriority::Automove);
    }
    matchAnimFinished_ = true;
}

bool FlyFlyExplosionCommand::AllTookOff() const {
    // An empty list counts as taken off, so Explode must test matchAnimFinished_ too, or it could
    // end before a part is queued.
    return std::ranges::all_of(explosions_, [](const auto& part) { return part->IsWarmupFinished(); });
}
