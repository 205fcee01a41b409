/*
 * Carries a hit down through one cell in the order of kHitPriority until a piece's armor stops it.
 * AreaHit builds on Hit: first the cell itself, then the cells at its edges with an origin type of
 * their own and never with infection. GetElementLocatedAt serves hits on what is seen, comparing
 * tweener positions instead of grid cells.
 */
#include "rules/hits/ShootingExtentions.h"

#include "board/armour/BaseArmor.h"
#include "board/grid/GridCellTest.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/PointUtils.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Exploader.h"
#include "effects/explosions/ExplosionCommand.h"
#include "rules/match/InfectingExtentions.h"

namespace {

constexpr Layer kHitPriority[] = {Layer::Fore, Layer::Blocker, Layer::Match, Layer::Back};

}  // namespace

void ShootingExtentions::Hit(const LocationGrid& grid, Point applyPoint, ElementType originType, HitType type,
                             bool infected, std::optional<Point> originPos, bool useRealPosition) {
    if (!grid.IsOnField(applyPoint)) return;
    for (Layer layer : kHitPriority) {
        Point cell = applyPoint.ToLayer(layer);
        Ref<Element> piece = useRealPosition ? Ref<Element>(GetElementLocatedAt(grid, cell)) : grid[cell];
        // Stands before the null check, so an infected hit reaches the back cell even when no
        // piece lies there. A shield further up has already returned and keeps it away.
        if (infected && layer == Layer::Back) InfectingExtentions::ApplyInfection(cell);
        if (!piece) continue;
        // Before the hit, which may set it off.
        if (infected && layer != Layer::Back && piece->exploader)
            if (auto command = piece->exploader->Command()) command->Infect();
        if (!piece->armor) continue;
        piece->armor->Hit(originType, type, originPos);
        // Both flags are read before the one-time flag is cleared, so blockHitOnce stops this hit
        // and doesn't by itself stop the next.
        bool shields = piece->armor->blockHit || piece->armor->blockHitOnce;
        piece->armor->blockHitOnce = false;
        if (shields) return;
    }
}

void ShootingExtentions::AreaHit(const LocationGrid& grid, Point point, ElementType cellHitOriginType,
                                 ElementType neighboursCellHitOriginType, std::optional<Point> originPos,
                                 bool infected) {
    // Asked before the hit, which may change the answer: a cell that was locked at first sends no
    // wave, even if this hit frees it.
    bool free = GridCellTest(point).NotLocked().Test();
    Hit(grid, point, cellHitOriginType, HitType::Dirrect, infected, originPos);
    if (!free) return;
    for (Point side : PointUtils::kEdgeSides)
        Hit(grid, point + side, neighboursCellHitOriginType, HitType::Wave, false, originPos);
}

Element* ShootingExtentions::GetElementLocatedAt(const LocationGrid& grid, Point point) {
    for (Point p : grid.GetEnumerable(point.layer))
        if (const Ref<Element>& piece = grid[p]; piece && piece->tweener && piece->tweener->GetClosestPoint() == point)
            return piece.Get();
    return nullptr;
}
