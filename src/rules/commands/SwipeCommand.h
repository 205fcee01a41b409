#pragma once

#include <memory>
#include <vector>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/scene/Ref.h"
#include "foundation/types/Point.h"

class Element;
class ExplosionCommand;
struct MatchResult;

// The player's move: swaps a piece with its neighbour in that direction. Two bombs react with each other, a bomb goes
// off by itself, or there is a match; a swap that brings nothing is taken back, and doesn't count.
class SwipeCommand : public LocContext, public ICommand {
public:
    SwipeCommand(Point point, Point direction) : point_(point), direction_(direction) {}

    Routine Execute() override;

private:
    static float MoveTime();  // seconds
    Point OtherPoint() const { return point_ + direction_; }

    std::shared_ptr<ExplosionCommand> GetGyperExplossion() const;
    std::shared_ptr<ExplosionCommand> GetSimpleExplosion() const;
    void InfectSwipe(ExplosionCommand& explosion) const;
    void InfectGyperSwipe(ExplosionCommand& explosion) const;

    void Replace() const;
    void AffectNearOnReplace() const;  // the pieces around make room
    bool TryMatch() const;
    void UpdateSpawnPoints(std::vector<MatchResult>& matches) const;
    static void OnSwipeSuccess();

    Point point_;
    Point direction_;
};
