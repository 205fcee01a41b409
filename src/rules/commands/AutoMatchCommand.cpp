/*
 * Works through a list of matches: filters take theirs first, the other matches are hit and
 * scored, and the figures among them earn bombs. Bombs are gathered during the hits and handed
 * over together in one SpawnElementsCommand. GravityCommand is queued only if there was a match,
 * and it queues the next search in turn, so a run that finds nothing ends the chain.
 */
#include "rules/commands/AutoMatchCommand.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/MatchFilter.h"
#include "effects/animation/ElementAnimationCenter.h"
#include "effects/movers/AnimationMover.h"
#include "rules/commands/GravityCommand.h"
#include "rules/commands/LevelSounds.h"
#include "rules/commands/SpawnElementsCommand.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/StepQueue.h"

// The spawn primitives are cleared when the command is made, not when it runs, so merely
// constructing one already affects state outside it.
AutoMatchCommand::AutoMatchCommand(std::optional<std::vector<MatchResult>> matches) : matchesList_(std::move(matches)) {
    ElementAnimationCenter::ClearSpawnPrimitives();
}

Routine AutoMatchCommand::Execute() {
    isCompleted_ = false;
    // No list and an empty list differ: without one the board is searched now, while an empty one
    // ends the command without a search.
    if (!matchesList_) matchesList_ = Loc().core->FindMatchesList(false);
    if (!matchesList_->empty()) {
        ConsumeFiltered();
        MatchList();
        PlayMatchSound();
        Loc().queue->AddIfNotRepeat(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
        co_yield Seconds{LocConfig::StepTime() * 0.4f};
    }
    isCompleted_ = true;
}

// A match that several filters claim is hit once.
void AutoMatchCommand::ConsumeFiltered() {
    const LocationGrid& grid = *Loc().grid;
    // Holds indices, and nothing is erased while filters are being asked, so the indices stay
    // valid and a later filter can claim the same match.
    std::vector<size_t> consumed;
    for (const Ref<MatchFilter>& filter : MatchFilter::AllOnBoard()) {
        for (size_t i = 0; i < matchesList_->size(); ++i) {
            const MatchResult& match = (*matchesList_)[i];
            if (!filter->HasInfluenceOnMatch(match)) continue;
            for (Point p : match.points)
                if (const Ref<Element>& piece = grid[p]) piece->armor->blockHitOnce = true;
            filter->ConsumeMatch(match);
            if (std::ranges::find(consumed, i) == consumed.end()) consumed.push_back(i);
        }
    }
    for (size_t i : consumed)
        for (Point p : (*matchesList_)[i].points) ShootingExtentions::Hit(grid, p, ElementType::Null, HitType::Dirrect);
    // Erased from the highest index down, because each erase shifts what follows. For 0 and 2 in a
    // list of three, 2 goes first and then 0; the other way round, 2 would already lie past the
    // end.
    std::ranges::sort(consumed, std::greater());
    for (size_t i : consumed) matchesList_->erase(matchesList_->begin() + static_cast<std::ptrdiff_t>(i));
}

void AutoMatchCommand::MatchList() {
    const LocationGrid& grid = *Loc().grid;
    // Points into matchesList_, which must not grow or shrink until the spawns are built.
    std::vector<const MatchResult*> bombMatches;
    for (MatchResult& match : *matchesList_) {
        for (Point p : match.points) PrepareRemoval(match, p);
        if (match.figureData.spawnElement != ElementType::Null) {
            const Ref<Element>& piece = grid[match.spawnPoint];
            // The colour has to be read before Match, whose hits may remove the piece that carries
            // it. Without a coloured piece it is 0.
            match.color = piece && piece->colorizer ? piece->colorizer->Color() : 0;
            bombMatches.push_back(&match);
        }
        Match(match);
    }

    std::vector<SpawnData> spawns;
    // Begins only after every match has been hit, so a spawn point emptied by a later match counts
    // as free too.
    for (const MatchResult* match : bombMatches) {
        auto movers = ElementAnimationCenter::GetSpawnPrimitives(*match);
        if (auto point = GetSpawnPoint(*match)) {
            spawns.push_back({GetElementType(*match), *point, match->color, std::move(movers)});
            continue;
        }
        // No cell came free, so no bomb is made, and its movers would otherwise be left on the
        // screen.
        for (const Ref<AnimationMover>& mover : movers)
            if (mover) mover->Destroy();
    }
    Loc().queue->ExecuteSimultaniously(std::make_shared<SpawnElementsCommand>(std::move(spawns)),
                                       StepQueuePriority::Automatch);
}

// What a bomb comes out of, and special pieces caught in a match, go without an animation of their own.
void AutoMatchCommand::PrepareRemoval(const MatchResult& match, Point p) {
    ElementAnimationCenter::CheckPointAnimation(p, match);
    const Ref<Element>& piece = (*Loc().grid)[p];
    if (!piece) return;
    // A line of three makes no bomb, so a simple piece at its spawn point keeps its destroy
    // animation.
    bool becomesBomb = match.figureData.type != FigureType::Line3 && p == match.spawnPoint;
    if (becomesBomb || piece->type != ElementType::Simple) piece->armor->useDestroyAnimation = false;
}

void AutoMatchCommand::Match(const MatchResult& result) {
    const LocationGrid& grid = *Loc().grid;
    // Comes before the hits, since its result is passed to each of them.
    bool infected = InfectingExtentions::SpreadInfection(grid, result.points);
    for (Point p : result.points)
        ShootingExtentions::AreaHit(grid, p.ToLayer(Layer::Fore), ElementType::Null, ElementType::Null, p, infected);
    Loc().model->score->Match(static_cast<int>(result.points.size()));
}

// The first cell of the match that the hits have emptied.
std::optional<Point> AutoMatchCommand::GetSpawnPoint(const MatchResult& match) {
    const LocationGrid& grid = *Loc().grid;
    // The figure's own spawn point is preferred. If a piece there has survived the hit, the first
    // empty cell in the order of match.points is taken, and if there is none the bomb is dropped.
    if (!grid[match.spawnPoint]) return match.spawnPoint;
    auto free = std::ranges::find_if(match.points, [&](Point p) { return !grid[p]; });
    if (free == match.points.end()) return {};
    return *free;
}

ElementType AutoMatchCommand::GetElementType(const MatchResult& match) {
    bool superMode = Loc().model->progress->superMode.Value() > 0;
    ElementType type = match.figureData.GetSpawnElement(superMode);
    // A row bomb gets its direction from the rotation of the figure; other types are used as they
    // are.
    return type == ElementType::RowBomb ? DirectedBomb::GetTypeFromRotation(match.figureData.rotation) : type;
}
