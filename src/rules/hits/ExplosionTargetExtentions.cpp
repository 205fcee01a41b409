/*
 * Chooses the cell to aim a hit at, by what the unfinished goals still need. FindBestTarget asks
 * the goals in random order and falls back on blockers, then on simple pieces and bombs. A switch
 * on the goal's type picks the search, and among the pieces found the highest priority rate wins,
 * with chance deciding between equals. FindBestTarget and GetRandomCellTarget note their choice on
 * a list in the level's memory, so that one search after another does not settle on the same cell.
 * It stays there until UnforbidPoint takes it off.
 */
#include "rules/hits/ExplosionTargetExtentions.h"

#include <algorithm>

#include "board/armour/TriggerArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/grid/GravityController.h"
#include "board/grid/GridCellTest.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/CellPieces.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Coordinator.h"
#include "board/pieces/GridSizer.h"
#include "board/turn/LevelMemory.h"
#include "engine/base/Random.h"
#include "foundation/utils/ArrayUtil.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/turn/RandomUtils.h"

namespace {

using TargetPieces = std::vector<Ref<Element>>;

constexpr ElementType kSimpleTargets[] = {ElementType::Simple, ElementType::SpinShooter};
// Serves three searches: the default target, the way of the drop-downs and the owners of cells in
// larger pieces. A type added here becomes a target in all of them.
constexpr ElementType kBlockerTargets[] = {ElementType::SimpleBlocker,  ElementType::MovableBlocker,
                                           ElementType::BlockerLock,    ElementType::IceWallBlocker,
                                           ElementType::HoneyBlocker,   ElementType::WakeUpBlocker,
                                           ElementType::SideVulnerable, ElementType::BoxWithDonutsBlocker,
                                           ElementType::CollectorSock,  ElementType::Parasite};
// The last resort, taken only when the search for blockers has found nothing.
constexpr ElementType kOtherTargets[] = {ElementType::Simple,     ElementType::SpinShooter, ElementType::RowBomb,
                                         ElementType::ColumnBomb, ElementType::AreaBomb,    ElementType::FlyBomb,
                                         ElementType::ColorBomb};

struct ChosenTargets {
    std::vector<Point> points;
};
// May hold a point more than once, one entry for each time it was chosen.
std::vector<Point>& ForbiddenPoints() { return LevelMemory::Of<ChosenTargets>().points; }

bool IsForbidden(Point p) { return ArrayUtil::Contains(ForbiddenPoints(), p); }

// LinearBombs in the list stands for every directed bomb, so a search for it finds them whatever
// their own type is.
bool IsAmong(std::span<const ElementType> types, const Element& piece) {
    bool isLine = DirectedBomb::IsDirectedType(piece.type);
    return std::ranges::find(types, piece.type) != types.end() ||
           (isLine && std::ranges::find(types, ElementType::LinearBombs) != types.end());
}

bool IsBlockerTarget(const Ref<Element>& piece) { return piece && IsAmong(kBlockerTargets, *piece); }

// A piece that is held counts only under a blocker: a hit on that one helps.
bool CanBeHit(const LocationGrid& grid, const Element& piece) {
    // A piece without armour, or whose armour is used up, is never a target: a hit would have
    // nothing to take away.
    const Ref<BaseArmor>& armor = piece.armor;
    return armor && !armor->IsDestroyed() && armor->Hp() > 0 &&
           (!armor->isLocked || grid.Contains(piece.point.ToLayer(Layer::Blocker)));
}

// What keeps drop-downs from falling out: the cells below them on their paths, and beside those where a piece could
// come in from the side.
class DropdownWay {
public:
    // All the work is done here; afterwards the object only hands out its lists. The paths come
    // from the running location, so the grid given must be that location's.
    explicit DropdownWay(const LocationGrid& grid) : grid_(grid), navigation_(*LocContext::Loc().gridNavigation) {
        for (const GridNavigationComponent& path : navigation_.Components()) Walk(path);
    }

    // Blockers right on top of a drop-down come first, then blockers on its way, and simple pieces
    // only when there is neither. One entry of a higher rank hides the lower ranks completely.
    const TargetPieces& Candidates() const {
        if (!overDropdowns_.empty()) return overDropdowns_;
        return blockers_.empty() ? simple_ : blockers_;
    }

private:
    // Collects from the front of the path up to the first drop-down and stops there. With a simple
    // piece, a blocker and then a drop-down, the first two are kept and whatever lies beyond is
    // not looked at. A path without a drop-down adds nothing, because its lists are cleared before
    // the next one.
    void Walk(const GridNavigationComponent& path) {
        pathBlockers_.clear();
        pathSimple_.clear();
        for (Point p : path.points) {
            if (IsForbidden(p) || !HasVisiblePiece(p)) continue;
            AddBlockerOrSimple(p);
            bool isDropdown = ElementTypeMap::IsDropDown(grid_[p]->type);
            // Over a drop-down the blocker goes straight to the first rank; over another piece it
            // has to wait until the path proves to hold a drop-down.
            if (const Ref<Element>& over = grid_[p.ToLayer(Layer::Blocker)]; IsBlockerTarget(over))
                (isDropdown ? overDropdowns_ : pathBlockers_).push_back(over);
            if (!isDropdown) continue;
            if (p != path.points.front()) {
                Point gravity = (*LocContext::Loc().gravityController)[p];
                AddDiagonal(p + gravity.LeftDiagonal());
                AddDiagonal(p + gravity.RightDiagonal());
            }
            // Only now is it known that these pieces lie in the way of a drop-down, so only now do
            // they join the results.
            simple_.insert(simple_.end(), pathSimple_.begin(), pathSimple_.end());
            blockers_.insert(blockers_.end(), pathBlockers_.begin(), pathBlockers_.end());
            return;
        }
    }

    // A side cell counts only where it is the top of its own path or blocked in it.
    void AddDiagonal(Point p) {
        if (grid_.Exist(p) && navigation_.IsTopOrBlockedInComponent(p, true)) AddBlockerOrSimple(p);
    }

    void AddBlockerOrSimple(Point p) {
        if (!HasVisiblePiece(p)) return;
        const Ref<Element>& piece = grid_[p];
        // No return here: a blocker that is not static also enters the simple list. That does no
        // harm, as both lists are passed on together and the simple one counts only while there
        // are no blockers.
        if (IsBlockerTarget(piece)) pathBlockers_.push_back(piece);
        if (dynamic_cast<BaseSubordinate*>(piece.Get()))
            AddOwners(p);
        else if (!ElementTypeMap::IsStaticElement(piece->type) && !ElementTypeMap::IsDropDown(piece->type) &&
                 piece->type != ElementType::Form)
            pathSimple_.push_back(piece);
    }

    // The cell belongs to a larger piece.
    void AddOwners(Point p) {
        // Looks through the blockers of the whole grid for those whose coordinator covers the
        // cell. A piece that covers two cells of this path is still listed once, so its size along
        // the path does not raise its chance.
        for (const Ref<Element>& piece : SearchExtentions::FindElements(
                 grid_, std::vector<ElementType>(std::begin(kBlockerTargets), std::end(kBlockerTargets))))
            if (piece->coordinator && piece->coordinator->ContainPoint(p) && !ArrayUtil::Contains(pathBlockers_, piece))
                pathBlockers_.push_back(piece);
    }

    bool HasVisiblePiece(Point p) const { return GridCellTest(p).NotNull().Visible().Test(); }

    const LocationGrid& grid_;
    const GridNavigation& navigation_;
    TargetPieces overDropdowns_;
    TargetPieces blockers_;
    TargetPieces simple_;
    // Scratch lists for the path being walked; they mean nothing between two walks.
    TargetPieces pathBlockers_;
    TargetPieces pathSimple_;
};

}  // namespace

// An empty target is ignored, so the result of a search can be passed on unchecked.
void ExplosionTargetExtentions::ForbidPoint(Target point) {
    if (point) ForbiddenPoints().push_back(*point);
}

// Takes off one entry only. A point forbidden twice stays forbidden until it has been released
// twice; an unknown point changes nothing.
void ExplosionTargetExtentions::UnforbidPoint(Point point) {
    std::vector<Point>& forbidden = ForbiddenPoints();
    auto found = std::ranges::find(forbidden, point);
    if (found != forbidden.end()) forbidden.erase(found);
}

// The first goal in the shuffled order that yields a target decides, so goals are not weighed
// against each other. The target comes back already forbidden, and is empty only if the default
// search fails too.
ExplosionTargetExtentions::Target ExplosionTargetExtentions::FindBestTarget(const LocationGrid& grid,
                                                                            const LocGoalsList& goals) {
    Target target;
    for (const Ref<IGoal>& goal : goals.GetRandomShuffledUnfinishedGoal())
        if ((target = GetTargetOf(grid, *goal))) break;
    if (!target) target = GetDefaultTarget(grid);
    ForbidPoint(target);
    return target;
}

ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetTargetOf(const LocationGrid& grid, const IGoal& goal) {
    constexpr Layer kMatch[] = {Layer::Match};
    constexpr Layer kBack[] = {Layer::Back};
    ElementType type = LocGoalsList::GetGoalType(goal);
    switch (type) {
        case ElementType::Simple: {
            auto* simple = dynamic_cast<const RemoveSimpleGoal*>(&goal);
            // The colour test applies to both types, so a spin shooter of another colour does not
            // count for the goal.
            return GetGoalTarget(grid, kSimpleTargets, kMatch,
                                 [color = simple ? simple->color : 0](const Element& one) {
                                     return one.colorizer && one.colorizer->Color() == color;
                                 });
        }
        case ElementType::Jelly:
            return GetGoalTarget(grid, {{ElementType::Jelly}}, kBack);
        case ElementType::DropDown:
        case ElementType::DropDownAlternative:
            return GetRandomPoint(DropdownWay(grid).Candidates());
        case ElementType::Lighter:
            // A lighter that has been triggered already has nothing more to give the goal.
            return GetGoalTarget(grid, {{ElementType::Lighter}}, kMatch, [](const Element& one) {
                auto* trigger = dynamic_cast<const TriggerArmor*>(one.armor.Get());
                return trigger && !trigger->IsTriggered();
            });
        case ElementType::BackgroundInfection:
            return GetBackgroundInfectionGoalTarget(grid);
        case ElementType::BackCollectable:
            return GetBackCollectableGoalTarget(grid);
        case ElementType::Form:
            return {};  // no hit opens one
        default:
            return GetGoalTarget(grid, {{type}}, kMatch);
    }
}

// Decorated pieces join the candidates of both searches, so a single one on the board is enough
// for the first to succeed and the second not to run.
ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetDefaultTarget(const LocationGrid& grid) {
    constexpr Layer kLayers[] = {Layer::Match, Layer::Blocker};
    Target blocker = GetGoalTarget(grid, kBlockerTargets, kLayers);
    return blocker ? blocker : GetGoalTarget(grid, kOtherTargets, {{Layer::Match}});
}

// Pieces with a bubble are welcome whatever is looked for.
ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetGoalTarget(const LocationGrid& grid,
                                                                           std::span<const ElementType> types,
                                                                           std::span<const Layer> layers,
                                                                           const Condition& additionalCondition) {
    TargetPieces candidates;
    for (Layer layer : layers) {
        for (Point p : grid.GetEnumerable(layer)) {
            const Ref<Element>& piece = grid[p];
            if (piece && IsAmong(types, *piece) && CanBeHit(grid, *piece) && !IsForbidden(p) &&
                (!additionalCondition || additionalCondition(*piece)))
                candidates.push_back(piece);
        }
    }
    for (Ref<Element>& piece : SearchExtentions::FindDecorations(grid)) candidates.push_back(std::move(piece));
    return GetRandomPoint(candidates);
}

ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetRandomPoint(const Pieces& elements) {
    if (elements.empty()) return {};
    auto rateOf = [](const Ref<Element>& piece) { return LocGoalsList::GetPriorityRate(piece->type); };
    // With rates 1, 3 and 3 only the last two remain, each with an even chance. A piece listed
    // twice has twice the chance of its equals.
    int highest = rateOf(*std::ranges::max_element(elements, {}, rateOf));
    Pieces best;
    std::ranges::copy_if(elements, std::back_inserter(best), [&](const auto& one) { return rateOf(one) == highest; });
    return best[static_cast<size_t>(Random::Range(0, static_cast<int>(best.size())))]->point;
}

// Infected cells that something shields come first, then others of that kind, then open ones where it can grow.
ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetBackgroundInfectionGoalTarget(
    const LocationGrid& grid) {
    std::vector<Point> infectedAndShielded, shielded, open;
    for (Point p : grid.GetEnumerable(Layer::Back)) {
        if (IsForbidden(p) || InfectingExtentions::HasStaticElement(grid, p)) continue;
        // An infected cell that nothing shields goes into none of the lists, since it needs no
        // hit.
        bool isInfected = InfectingExtentions::HasInfector(grid, p);
        if (InfectingExtentions::HasBlocker(grid, p))
            (isInfected ? infectedAndShielded : shielded).push_back(p);
        else if (!isInfected)
            open.push_back(p);
    }
    // The order is the ranking: the first list that is not empty decides, and chance only picks
    // within it.
    for (const auto& points : {infectedAndShielded, shielded, open})
        if (!points.empty()) return RandomUtils::GetRandomElement(points);
    return {};
}

ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetBackCollectableGoalTarget(const LocationGrid& grid) {
    std::vector<Point> covered;
    for (Point p : grid.GetEnumerable(Layer::SecondBack)) {
        const Ref<Element>& piece = grid[p];
        if (IsForbidden(p) || !piece || piece->type != ElementType::BackCollectable) continue;
        // Without a sizer the piece covers one cell. Otherwise it extends from its point towards
        // larger x and smaller y: size 2 by 2 at (3,5) covers (3,5), (3,4), (4,5) and (4,4). Only
        // cells the grid contains on the back layer are kept, and a large piece has more entries
        // and so a greater chance.
        Point size = piece->sizer ? piece->sizer->size : Point{1, 1};
        for (int x = 0; x < size.x; ++x)
            for (int y = 0; y < size.y; ++y)
                if (Point cell{p.x + x, p.y - y, Layer::Back}; grid.Contains(cell)) covered.push_back(cell);
    }
    if (covered.empty()) return {};
    return RandomUtils::GetRandomElement(covered);
}

ExplosionTargetExtentions::Target ExplosionTargetExtentions::GetRandomCellTarget(const LocationGrid& grid,
                                                                                 Point startPoint) {
    std::vector<Point> free, others;
    for (Point p : grid.GetEnumerable(Layer::Match)) {
        if (!IsForbidden(p)) free.push_back(p);
        if (p != startPoint && !grid.IsEmpty(p)) others.push_back(p);
    }
    // When every cell is forbidden, the choice falls on forbidden ones that are neither empty nor
    // the start, so a shot still finds a target. The result is empty only if there are none of
    // these either.
    const std::vector<Point>& candidates = free.empty() ? others : free;
    if (candidates.empty()) return {};
    Point target = candidates[static_cast<size_t>(Random::Range(0, static_cast<int>(candidates.size())))];
    // In that second case the point gets another entry in the list, so each shot can release its
    // own without freeing the cell for the other.
    ForbidPoint(target);
    return target;
}
