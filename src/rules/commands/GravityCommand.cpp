// A fall is worked out at once in the grid, in rounds of straight falls and diagonal slides, until a round moves
// nothing. The pieces then follow in their own time, on ways that the timetable keeps apart. Whatever changes the board
// meanwhile has the rest worked out anew.

#include "rules/commands/GravityCommand.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "board/armour/BaseArmor.h"
#include "board/armour/HeldPiece.h"
#include "board/config/ColorsConfigData.h"
#include "board/grid/GravityController.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/GridTimeTable.h"
#include "board/grid/LocationGrid.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/Painter.h"
#include "board/model/SpawnExtentions.h"
#include "board/model/SpawnRestrictions.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/Graviton.h"
#include "engine/scene/FrameLoop.h"
#include "rules/commands/AutoMatchCommand.h"
#include "rules/commands/ProcessBackCollectableCommand.h"
#include "rules/commands/ProcessDropDownElements.h"
#include "rules/commands/ProcessFormsCommand.h"
#include "rules/commands/SpawnElementsCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// SlideInto walks these forwards or backwards and skips the two that lie below the hole, so the
// order decides which side is tried first.
constexpr std::array<Point, 4> kDiagonals{{{1, 1}, {1, -1}, {-1, 1}, {-1, -1}}};
constexpr int kTicksAfterChange = 50;

// From which side pieces slide first. It takes turns, from one level to the next.
bool usualDownstairsDirection = false;
// The flag outlives a level, so it is put back on a reset. The constant exists only to register
// that.
const bool kDownstairsReset = FrameLoop::OnReset([] { usualDownstairsDirection = false; });

}  // namespace

Routine GravityCommand::Execute() {
    LocationGrid& grid = *Loc().grid;
    Loc().model->gridTimeTable = std::make_shared<GridTimeTable>(Point{grid.SizeX(), grid.SizeY()});
    subscriptions_ += grid.OnCellChanged.Add([this](Point p) { OnCellChanged(p); });
    for (;;) {
        // Looked at before the exit test, so a change made in the last frame of the motion is
        // still worked out.
        if (cellsChanged_) CalculateGravity();
        cellsChanged_ = false;
        // A simulation is calculated once and neither waits nor queues anything afterwards.
        if (simulation_ || !IsAnyoneMoving()) break;
        co_yield EndOfFrame{};
    }
    // Must come before the follow-ups are queued: the listeners capture this command, and new
    // pieces have to be open to hits again.
    ClearSelfFromDelegates();
    if (!simulation_) QueueWhatFollows();
}

bool GravityCommand::IsAnyoneMoving() {
    const LocationGrid& grid = *Loc().grid;
    for (Point p : grid.GetEnumerable(Layer::Match))
        if (const Ref<Element>& piece = grid[p]; piece && piece->tweener && piece->tweener->IsAnimatingWay())
            return true;
    return false;
}

// What has been collected is gone before anything else of this begins.
void GravityCommand::QueueWhatFollows() {
    HeldPiece::LetFreedTakeHits();
    StepQueue& queue = *Loc().queue;
    constexpr auto kPriority = StepQueuePriority::Automatch;
    queue.Add(std::make_shared<UnlockSpawnedBombs>(), kPriority);
    queue.ExecuteSimultaniously(std::make_shared<ProcessDropDownElements>(), kPriority);
    queue.ExecuteSimultaniously(std::make_shared<ProcessBackCollectableCommand>(), kPriority);
    // Gets no list, so it searches the board as it is when it runs, after the commands ahead of it
    // may have changed it.
    queue.Add(std::make_shared<AutoMatchCommand>(), kPriority);
    queue.Add(std::make_shared<ProcessFormsCommand>(), kPriority);
}

void GravityCommand::OnCellChanged(Point p) {
    // The calculation's own writes are no outside changes; without this, cells that it fills would
    // be held back as well.
    if (isCalculatingGravity_) return;
    cellsChanged_ = true;
    // Holds the changed cell for a while, so nothing falls into it the moment it comes free.
    Loc().model->gridTimeTable->UpdateTimeFromNow(p, kTicksAfterChange);
}

void GravityCommand::CalculateGravity() {
    isCalculatingGravity_ = true;
    // Reservations that have run out say nothing about when a piece can start now.
    for (Point p : Loc().grid->GetEnumerable(Layer::Match)) Loc().model->gridTimeTable->UpdateTimeFromNow(p, 0);
    // A slide can open the way for a straight fall, and a fall can leave a hole for a slide, so
    // both repeat until a full round adds no point.
    int movesBefore;
    do {
        movesBefore = ways_.MovesCount();
        FallElements();
        DownStairsElements();
    } while (ways_.MovesCount() != movesBefore);
    isCalculatingGravity_ = false;
    if (simulation_)
        ways_.PutInPlace();
    else
        ways_.HandOut();
}

void GravityCommand::FallElements() {
    const LocationGrid& grid = *Loc().grid;
    for (const GridNavigationComponent& path : Loc().gridNavigation->Components()) {
        int top = static_cast<int>(path.points.size());
        // The lowest cell that a piece can still fall to. With pieces at 0, 2 and 4 of five cells,
        // the first stays, the second goes to 1 and the third to 2, which leaves 3 and 4 for new
        // pieces.
        int finalPos = 0;
        for (int i = 0; i < top; ++i) {
            const Ref<Element>& piece = grid[path.points[static_cast<size_t>(i)]];
            if (!piece) continue;
            // A piece without a graviton stays and blocks: the search for a place goes on above
            // it, and holes below it are left for slides.
            if (!piece->graviton)
                finalPos = i;
            else if (i != finalPos)
                FallElement(path, i, finalPos);
            ++finalPos;
        }
        if (!path.CanSpawn()) continue;
        for (; finalPos < top; ++finalPos) SpawnElement(path, finalPos);
    }
}

void GravityCommand::FallElement(const GridNavigationComponent& path, int startPos, int finalPos) {
    LocationGrid& grid = *Loc().grid;
    Point start = path.points[static_cast<size_t>(startPos)];
    // Held by value, since a reference into the grid would be empty after the next line.
    Ref<Element> piece = grid[start];
    grid.Set(start, nullptr);
    grid.Set(path.points[static_cast<size_t>(finalPos)], piece);
    ways_.AddStartMovePoint(*piece->tweener, start);
    // Recorded cell by cell, so each cell on the way gets its own reservation. From 4 to 2 this
    // adds 4 to 3 and then 3 to 2.
    for (size_t k = static_cast<size_t>(startPos); k > static_cast<size_t>(finalPos); --k)
        ways_.AddMove(*piece->tweener, path.points[k], path.points[k - 1], path.passablePoints[k - 1]);
}

void GravityCommand::SpawnElement(const GridNavigationComponent& path, int finalPos) {
    Location& level = Loc();
    LocModel& model = *level.model;
    // A negative index means that the level has no such goal; the probability is left alone then.
    int goal = model.goals->GetSimpleGoal(ColorsConfigData::kAcorns);
    if (goal >= 0)  // they become rarer, the nearer it is
        model.painter->UpdateProbability(ColorsConfigData::kAcorns,
                                         model.goals->goals[static_cast<size_t>(goal)]->Progress());
    ElementType type = model.spawnRestrictions->GetRandomType();
    Element* piece = SpawnExtentions::SpawnElement(level, type, model.painter->GetRandomColor(goal >= 0));
    // Nothing was spawned, so the cell stays empty.
    if (!piece) return;
    level.grid->Set(path.points[static_cast<size_t>(finalPos)], piece);

    std::vector<Point> way = path.GetPointsFromSpawnTo(finalPos);
    GridTimeTable& table = *model.gridTimeTable;
    // way[0] is the spawn point and way[1] the top cell of the path. Each new piece pushes the
    // time of that cell on by the gap before it starts, which keeps pieces from one spawner apart.
    table.UpdateTime(way[1], table[way[1]] + GridTimeTable::TICKS_IN_GAP);
    ways_.AddStartMovePoint(*piece->tweener, way[0], table[way[1]]);
    // The way runs downwards while passablePoints is indexed from the bottom. In a path of five, j
    // = 1 enters cell 4 and j = 2 enters cell 3.
    for (size_t j = 1; j < way.size(); ++j)
        ways_.AddMove(*piece->tweener, way[j - 1], way[j], path.passablePoints[path.points.size() - j]);

    piece->tweener->WasSpawned = true;
    SetArmorLocked(*piece);
    piece->OnAdd();
}

// A cell that nothing falls into straight gets a piece from beside the one above it; one for each path at most.
void GravityCommand::DownStairsElements() {
    // Keeps a piece from sliding twice in one pass.
    std::vector<Element*> moved;
    bool slid = false;
    for (const GridNavigationComponent& path : Loc().gridNavigation->Components()) {
        if (Element* piece = SlideIntoPath(path, moved)) {
            moved.push_back(piece);
            slid = true;
        }
        // Once a piece has slid, each further path is followed by a round of falls and a change of
        // side, even if that path took no piece itself.
        if (!slid) continue;
        FallElements();
        usualDownstairsDirection = !usualDownstairsDirection;
    }
    if (slid) usualDownstairsDirection = !usualDownstairsDirection;
}

Element* GravityCommand::SlideIntoPath(const GridNavigationComponent& path, const std::vector<Element*>& moved) {
    // Starts with the highest hole and stops after the first slide; the falls that follow may
    // change the rest.
    for (Point p : path.points | std::views::reverse)
        if (Graviton::Empty(p))
            if (Element* piece = SlideInto(p, moved)) return piece;
    return nullptr;
}

Element* GravityCommand::SlideInto(Point hole, const std::vector<Element*>& moved) {
    const Location& level = Loc();
    const GridNavigation& navigation = *level.gridNavigation;
    // If the hole is neither the top of its path nor blocked, a slide is tried only from a
    // neighbour that is.
    bool holeIsBlocked = navigation.IsTopOrBlockedInComponent(hole, true);
    Point gravity = (*level.gravityController)[hole];
    for (size_t i = 0; i < kDiagonals.size(); ++i) {
        // With gravity (0, -1), the candidates left are (1, 1) and (-1, 1). The flag puts (1, 1)
        // first when it is set and (-1, 1) first when it isn't.
        Point side = kDiagonals[usualDownstairsDirection ? i : kDiagonals.size() - 1 - i];
        if (side == gravity.LeftDiagonal() || side == gravity.RightDiagonal()) continue;  // lies below
        Point from = hole + side;
        if (!level.grid->IsOnField(from)) continue;
        if (!holeIsBlocked && !navigation.IsTopOrBlockedInComponent(from, false)) continue;
        Element* piece = (*level.grid)[from].Get();
        if (piece && std::ranges::find(moved, piece) == moved.end() && Slide(*piece, hole)) return piece;
    }
    return nullptr;
}

bool GravityCommand::Slide(Element& element, Point hole) {
    // Read before DownStairs, which may change the element's point; the way has to begin at the
    // old cell.
    Point from = element.point;
    if (!element.graviton || !element.graviton->DownStairs(hole, ways_.Find(element.tweener.Get()))) return false;
    ways_.AddStartMovePoint(*element.tweener, from);
    ways_.AddMove(*element.tweener, from, hole);
    return true;
}

// Nothing can hit a piece that isn't to be seen yet.
void GravityCommand::SetArmorLocked(Element& element) {
    // Lists the pieces that this command has locked and not yet released.
    spawnedTweeners_.push_back(element.tweener);
    element.armor->isLocked = true;
    subscriptions_ += element.tweener->OnEnterOnField.Add([this](Element& piece) { UnlockElementOnField(piece); });
}

void GravityCommand::UnlockElementOnField(Element& element) {
    if (!Loc().grid->IsOnField(element.tweener->IntermidiatePosition())) return;
    // Only the first event on the field finds the tweener in the list, so a lock that something
    // else sets later isn't undone here.
    if (std::erase(spawnedTweeners_, element.tweener) > 0) element.armor->isLocked = false;
}

void GravityCommand::ClearSelfFromDelegates() {
    subscriptions_.End();
    // Releases the pieces whose event hasn't come; they would stay locked otherwise. A piece may
    // be gone by now, hence the check.
    for (const Ref<ETweener>& tweener : spawnedTweeners_)
        if (tweener) tweener->element->armor->isLocked = false;
    spawnedTweeners_.clear();
}
