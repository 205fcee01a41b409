/*
 * Carries out a swap and decides whether it counts. A combination of the two pieces is looked for
 * first and goes off without any exchange. Otherwise the pieces change places, and after the move
 * time a match, an explosion or both are handed to the queue. With neither, the same exchange is
 * run again to undo it. Hint tweens are paused at the start, and each way out after that restarts
 * them.
 */
#include "rules/commands/SwipeCommand.h"

#include <algorithm>

#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/explosions/GyperExplosionCommand.h"
#include "foundation/utils/ArrayUtil.h"
#include "rules/commands/AutoMatchCommand.h"
#include "rules/commands/LevelSounds.h"
#include "rules/commands/SwitchElementsCommand.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/match/MatchCore.h"
#include "rules/match/ReactionsConfig.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

// At a time scale of 2 the move takes 0.125 seconds.
float SwipeCommand::MoveTime() { return 0.25f / LocConfig::timeScale; }

Routine SwipeCommand::Execute() {
    if (Loc().State() != LocState::Play) co_return;
    StepQueue& queue = *Loc().queue;
    ETweener::PauseHintTweeners();
    PlayLevelSound(&LocationSounds::swap);

    // These two meet in a way of their own.
    if (auto combination = GetGyperExplossion()) {
        InfectGyperSwipe(*combination);
        queue.ExecuteSimultaniously(combination, StepQueuePriority::Automatch);
        OnSwipeSuccess();
        co_return;
    }

    // Built and infected before the exchange, as both steps read the pieces by the cells they
    // still stand in.
    auto explosion = GetSimpleExplosion();
    if (explosion) InfectSwipe(*explosion);
    Replace();
    AffectNearOnReplace();
    co_yield Seconds{MoveTime()};

    bool isMatchDetected = TryMatch();
    if (explosion) {
        // A match is already queued by now and gets the rest of this frame before the explosion
        // follows.
        co_yield EndOfFrame{};
        queue.ExecuteSimultaniously(explosion, StepQueuePriority::Automatch);
    }
    if (explosion || isMatchDetected) {
        OnSwipeSuccess();
        co_return;
    }

    PlayLevelSound(&LocationSounds::wrongSwap);
    // False marks a swap that brought nothing; OnSwipeSuccess passes true.
    Loc().eventBus->StartCycle(false);
    // Exchanging the same two cells twice puts the pieces back where they were.
    Replace();
    ETweener::RestartHintTweeners();
    co_yield Seconds{MoveTime()};
}

std::shared_ptr<ExplosionCommand> SwipeCommand::GetGyperExplossion() const {
    const LocationGrid& grid = *Loc().grid;
    if (!grid[point_] || !grid[OtherPoint()]) return nullptr;
    return Loc().model->reactions->FindGyperReartionCommand(*grid[point_], *grid[OtherPoint()]);
}

std::shared_ptr<ExplosionCommand> SwipeCommand::GetSimpleExplosion() const {
    const LocationGrid& grid = *Loc().grid;
    if (!grid[point_] || !grid[OtherPoint()]) return nullptr;
    return ReactionsConfig::ConstructSimpleReactionCommand(*grid[point_], *grid[OtherPoint()]);
}

void SwipeCommand::InfectSwipe(ExplosionCommand& explosion) const {
    const LocationGrid& grid = *Loc().grid;
    auto infected = [&](Point p) { return InfectingExtentions::HasInfector(grid, p); };
    auto infectedBomb = [&](Point p) { return infected(p) && grid[p]->exploader; };
    // With an infected bomb the infection is spread over both cells; with an infected piece that
    // isn't a bomb, just the explosion is infected.
    if (infectedBomb(point_) || infectedBomb(OtherPoint()))
        InfectGyperSwipe(explosion);
    else if (infected(point_) || infected(OtherPoint()))
        explosion.Infect();
}

void SwipeCommand::InfectGyperSwipe(ExplosionCommand& explosion) const {
    if (InfectingExtentions::SpreadInfection(*Loc().grid, {point_, OtherPoint()})) explosion.Infect();
}

void SwipeCommand::Replace() const {
    LocationGrid& grid = *Loc().grid;
    SwitchElementsCommand::Exchange(point_, OtherPoint());
    for (Point p : {OtherPoint(), point_})
        if (const Ref<Element>& piece = grid[p]; piece && piece->tweener)
            piece->tweener->ApplyPosition(MoveTime(), Ease::InOutCubic);
}

void SwipeCommand::AffectNearOnReplace() const {
    const LocationGrid& grid = *Loc().grid;
    Point other = OtherPoint();
    Vec2 centre = (point_ + other) * 0.5f;
    // Takes in the two cells and a ring of one around them: for a swap of (2, 3) and (3, 3) that
    // is (1, 2) to (4, 4), so up to ten neighbours jump. The one at (1, 3) goes straight left,
    // away from the centre at (2.5, 3).
    Point from{std::min(point_.x, other.x) - 1, std::min(point_.y, other.y) - 1};
    Point to = Point{std::max(point_.x, other.x) + 1, std::max(point_.y, other.y) + 1};
    for (int x = from.x; x <= to.x; ++x) {
        for (int y = from.y; y <= to.y; ++y) {
            Point p{x, y};
            if (p == point_ || p == other || !grid.Contains(p) || !grid[p]->tweener) continue;
            grid[p]->tweener->JumpInDirection((p * 1.f - centre).Normalized(), 1);
        }
    }
}

bool SwipeCommand::TryMatch() const {
    // Searches the grid as it is after the exchange, so it has to run after Replace.
    std::vector<MatchResult> matches = Loc().core->FindMatchesList(false);
    if (matches.empty()) return false;
    UpdateSpawnPoints(matches);
    Loc().queue->ExecuteSimultaniously(std::make_shared<AutoMatchCommand>(std::move(matches)),
                                       StepQueuePriority::Automatch);
    return true;
}

// The new piece comes up in the cell that was swiped, or else in the other one.
void SwipeCommand::UpdateSpawnPoints(std::vector<MatchResult>& matches) const {
    // A match with neither swapped cell keeps the spawn point it came with.
    for (MatchResult& match : matches) {
        if (ArrayUtil::Contains(match.points, point_))
            match.spawnPoint = point_;
        else if (ArrayUtil::Contains(match.points, OtherPoint()))
            match.spawnPoint = OtherPoint();
    }
}

void SwipeCommand::OnSwipeSuccess() {
    ETweener::RestartHintTweeners();
    Loc().eventBus->StartCycle(true);
}
