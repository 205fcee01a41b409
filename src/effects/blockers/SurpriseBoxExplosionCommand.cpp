/*
 * Sends the presents of a box to pieces on the board and puts them in the place of those pieces.
 * Explode notes what the box holds and where it stands, kills it, and hands over to HitTargets,
 * which matches presents to receivers by index, starts the flights and waits until the last has
 * landed. Cells that are being flown to stand in one list kept in LevelMemory and shared by the
 * boxes, from take-off until Replace is done with them.
 */
#include "effects/blockers/SurpriseBoxExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/armour/PieceSounds.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Element.h"
#include "board/turn/LevelMemory.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/Effector.h"
#include "effects/explosions/Pending.h"
#include "effects/movers/AnimationMover.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Random.h"
#include "engine/tween/Timer.h"
#include "engine/tween/Tween.h"
#include "foundation/pools/PoolsCache.h"
#include "foundation/utils/ArrayUtil.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"

namespace {

// Where presents are on their way to, of any box.
struct PresentsUnderWay {
    std::vector<Point> points;
};
std::vector<Point>& PointsToReplace() { return LevelMemory::Of<PresentsUnderWay>().points; }

}  // namespace

Routine SurpriseBoxExplosionCommand::Explode() {
    // Presents and place are read before the kill below, so nothing after it has to ask the box.
    std::vector<ElementType> rewards = Rewards(*element_);
    Point from = element_->point;
    element_->armor->Hit(ElementType::SurpriseBox, HitType::ForceKill);
    co_yield HitTargets(std::move(rewards), from);
    co_yield NextFrame{};
}

// A line bomb comes out in either direction.
std::vector<ElementType> SurpriseBoxExplosionCommand::Rewards(const Element& box) {
    std::vector<ElementType> rewards;
    const LocationGrid& grid = *Loc().grid;
    // No more presents than cells: on a grid of 9 by 9 the list ends at 81, however high the
    // counts are.
    const auto most = static_cast<size_t>(grid.SizeX() * grid.SizeY());
    for (const auto& [type, count] : box.additionalData) {
        for (int i = 0; i < count && rewards.size() < most; ++i) {
            bool column = type == ElementType::RowBomb && Random::Range(0, 100) >= 50;
            rewards.push_back(column ? ElementType::ColumnBomb : type);
        }
    }
    return rewards;
}

// A cell that another box has its eye on gets no second present: that one is lost.
std::vector<Point> SurpriseBoxExplosionCommand::Receivers(size_t count) {
    // Pieces are struck out at random until count are left: of 20 pieces and 3 presents, 17 go. If
    // there are fewer pieces than presents, the surplus presents aren't sent.
    std::vector<Ref<Element>> pieces = SearchExtentions::FindColorfullElements(*Loc().grid, false);
    while (pieces.size() > count) pieces.erase(pieces.begin() + Random::Range(0, static_cast<int>(pieces.size())));
    std::vector<Point> points;
    for (const Ref<Element>& piece : pieces)
        if (!ArrayUtil::Contains(PointsToReplace(), piece->point)) points.push_back(piece->point);
    return points;
}

Routine SurpriseBoxExplosionCommand::HitTargets(std::vector<ElementType> rewards, Point from) {
    // Holds at most as many points as there are rewards, so rewards[i] below stays in range.
    std::vector<Point> points = Receivers(rewards.size());
    Pending presents;
    for (size_t i = 0; i < points.size(); ++i) {
        // Taken before the flight starts, so that another box choosing meanwhile passes over this
        // cell.
        PointsToReplace().push_back(points[i]);
        auto arrive = [to = points[i], present = rewards[i], from, infected = Infected(), end = presents.One()] {
            Replace(to, present, from, infected);
            end();
        };
        Fly(rewards[i], from, points[i], WhileThere(std::move(arrive)));
    }
    while (presents.Any()) co_yield NextFrame{};
}

// It pops up out of the box at twice its size.
void SurpriseBoxExplosionCommand::Fly(ElementType present, Point from, Point to, std::function<void()> arrive) {
    constexpr float kSeconds = 0.5f;
    PlayPieceSound(&ElementsSounds::surpriseBoxShowPresent);
    Ref<AnimationMover> flying = Effector::Primitive(present);
    // Without a picture the present still arrives, by a timer, or HitTargets would go on waiting
    // for it.
    if (!flying) {
        Timer::After(0, std::move(arrive));
        return;
    }
    Transform& place = flying->Place();
    place.SetLocalPosition(from.ToVector());
    if (present == ElementType::ColumnBomb) place.SetLocalAngles({0, 0, -90});  // its picture lies
    Vec3 scale = place.LocalScale();
    place.SetLocalScale(scale * 2);
    Tween::MoveLocal(place, to.ToVector(), kSeconds).SetEase(Ease::Linear);
    // Shrinking takes as long as the move, so its end is the arrival too. The picture goes back to
    // its pool after the present has been placed, and at its usual scale.
    Tween::Scale(place, scale, kSeconds).SetEase(Ease::InOutBack).OnComplete([flying, arrive = std::move(arrive)] {
        arrive();
        flying->Object().SetActive(false);
        Loc().view->elementsPool->ReturnToContainer(flying->Object());
    });
}

void SurpriseBoxExplosionCommand::Replace(Point point, ElementType present, Point from, bool infected) {
    const LocationGrid& grid = *Loc().grid;
    // First an ordinary hit, then a forced one if a piece is still there. The present is made only
    // in a cell that these have emptied.
    ShootingExtentions::Hit(grid, point, ElementType::SurpriseBox, HitType::Dirrect, infected, from);
    // Some withstand a hit.
    if (grid.Contains(point)) grid[point]->armor->Hit(ElementType::SurpriseBox, HitType::ForceKill);
    if (!grid.Contains(point)) SpawnExtentions::SpawnAndAddElement(Loc(), present, point, 0);
    std::erase(PointsToReplace(), point);
}
