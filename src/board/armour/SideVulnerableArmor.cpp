/*
 * Lets a hit count only if it comes from behind the piece or its origin is on a fixed list.
 * SideHit shows the hit and takes the point. The last point starts a pause and leaves the
 * destruction to OnAnimationEnd, so the piece stays on the board until its animation is over;
 * OnRemove ends the pause.
 */
#include "board/armour/SideVulnerableArmor.h"

#include <algorithm>
#include <array>
#include <memory>

#include "board/armour/PieceSounds.h"
#include "board/armour/SideVulnerableAnimator.h"
#include "board/grid/DirectionsConfig.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "engine/tween/Timer.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

bool CountsFromEverywhere(ElementType origin) {
    constexpr std::array kOrigins{ElementType::AreaBomb,    ElementType::RowBomb,       ElementType::ColumnBomb,
                                  ElementType::FlyBomb,     ElementType::HummerBooster, ElementType::ColorBomb,
                                  ElementType::SpinShooter, ElementType::LinearBombs,   ElementType::CrossBombBooster};
    return std::ranges::find(kOrigins, origin) != kOrigins.end();
}

// Each comparison counts as 0 or 1, so -7 gives 0 - 1 = -1.
constexpr int SignOf(int n) { return (n > 0) - (n < 0); }

}  // namespace

bool SideVulnerableArmor::FromBehind(Point startPoint) const {
    if (!element->directioner || element->directioner->direction == Directions::None) return false;
    Point way = element->point - startPoint;
    // The way leads from the start of the hit to the piece. For a piece at {5, 2} that faces {1,
    // 0}, a hit from {2, 2} has the way {3, 0} and the signs {1, 0}, which match; from {7, 2} they
    // are {-1, 0} and don't.
    return Point{SignOf(way.x), SignOf(way.y)} == DirectionsConfig::GetDirection(element->directioner->direction);
}

bool SideVulnerableArmor::Dirrect(ElementType origin, std::optional<Point> startPoint) {
    if (!Live()) return false;
    if (!CountsFromEverywhere(origin) && !(startPoint && FromBehind(*startPoint))) return false;
    return SideHit(origin);
}

bool SideVulnerableArmor::Wave(ElementType origin, std::optional<Point> startPoint) {
    // Without a start point a wave is refused whatever its origin, whereas Dirrect lets the listed
    // origins through.
    return startPoint && Dirrect(origin, startPoint);
}

bool SideVulnerableArmor::SideHit(ElementType origin) {
    if (element->animator) element->animator->OnRemove();  // the hit is shown instead
    auto then = InThisLife([this, origin] { OnAnimationEnd(origin); });
    // Without an animator a timer calls the same ending, so the last hit still destroys the piece.
    if (auto* animator = Get<SideVulnerableAnimator>())
        animator->HitAnimation(then);
    else
        Timer::After(0, then);
    // Stays below HitAnimation, which needs the hit points from before the hit.
    bool last = TakeHitPoint();
    PlayPieceSound(last ? &ElementsSounds::sideVulnerableActivation : &ElementsSounds::sideVulnerableHit);
    if (last) pause_.Begin();
    return last;
}

void SideVulnerableArmor::OnAnimationEnd(ElementType origin) {
    // The timer brings every hit here, also those that leave points.
    if (Hp() > 0 || IsDestroyed()) return;
    DestroySelf(origin);
    Loc().queue->AddIfNotRepeat(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
}

void SideVulnerableArmor::OnRemove() {
    BaseArmor::OnRemove();
    pause_.End();
}
