/*
 * Kills the box, then what was on its cells, and shows a stand-alone figure of it that hops, tilts
 * and falls. The cells are freed before the figure moves, so the board doesn't wait for the fall,
 * but the command does, and for one frame more.
 */
#include "effects/blockers/BoxWithDonutsExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/GridSizer.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/view/ViewGroup.h"
#include "engine/tween/Tween.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

Routine BoxWithDonutsExplosionCommand::Explode() {
    // Corner and size are copied before the hit, since the box may be gone after it and both are
    // needed further on.
    Point corner = element_->point;
    Point size = element_->sizer ? element_->sizer->size : Point{1, 1};
    element_->armor->Hit(ElementType::Null, HitType::ForceKill);
    FreeCells(corner, size);
    co_yield JumpOff(DragonBonesAnimator::Instance().ShowBoxWithDonutsBlockerExplosion(corner, {}));
    co_yield NextFrame{};
}

// What stands for the box on its other cells leaves with it. This is for what was held there.
void BoxWithDonutsExplosionCommand::FreeCells(Point corner, Point size) {
    const LocationGrid& grid = *Loc().grid;
    // The corner has the smallest x and the greatest y. A 2 by 2 box at {3, 5} covers x 3 and 4, y
    // 5 and 4.
    for (int x = corner.x; x < corner.x + size.x; ++x) {
        for (int y = corner.y; y > corner.y - size.y; --y) {
            Point cell{x, y, corner.layer};
            if (!grid.Contains(cell)) continue;
            // Unlocked first, so that the hit meets a piece that is no longer locked.
            grid[cell]->armor->isLocked = false;
            grid[cell]->armor->Hit(ElementType::Null, HitType::ForceKill);
        }
    }
}

Routine BoxWithDonutsExplosionCommand::JumpOff(Ref<ConfiguredDragonBonesAnimation> box) {
    constexpr float kJumpTime = 0.08f;
    constexpr float kFallTime = 1.2f;
    constexpr Vec3 kJump{0, 100, 0};
    constexpr Vec3 kFall{0, -1500, 0};
    if (!box) co_return;
    // The figure must not hide when its own clip ends, as it may still be falling; it is hidden
    // and returned to the pool below.
    box->SetHideOnComplete(false);
    Transform& place = box->Place();
    Vec3 start = place.LocalPosition() + Vec3(0.5f, -0.5f) * LocConfig::kCellSize;
    place.SetLocalPosition(start);
    // This move isn't waited for: it runs beside the turn, which takes the same time and is the
    // one that is yielded.
    Tween::MoveLocal(place, start + kJump, kJumpTime).SetEase(Ease::InSine);
    co_yield Tween::Rotate(place, {0, 0, -15}, kJumpTime).SetEase(Ease::InSine);
    // Counted from `start`, not from the top of the hop: y goes from 100 above it to 1500 below.
    co_yield Tween::MoveLocal(box->Place(), start + kFall, kFallTime).SetEase(Ease::InSine);
    box->Object().SetActive(false);
    Loc().view->elementsPool->ReturnToContainer(box->Object());
}
