#pragma once

#include <unordered_set>
#include <vector>

#include "board/turn/LocContext.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;
class IGoal;

// How far a move brings the goals of the running level forward, as one sees it at a glance: by what it hits at once,
// not by what falls afterwards. One object rates one move.
class MoveWorth : public LocContext {
public:
    MoveWorth();

    void AddMatch(const std::vector<Point>& cells);  // also opens what lies beside them
    void AddExplosion(const std::vector<Point>& cells);
    void AddNewBomb(ElementType type, float worth);

    float Total() const { return total_; }

private:
    void Hit(Point cell);
    void Touch(Point cell);
    void SpreadCloth(const std::vector<Point>& cells);
    float Worth(const Element& piece) const;
    bool Wants(ElementType type) const;
    bool IsBelowFish(Point cell) const;

    std::vector<Ref<IGoal>> goals_;  // that aren't met yet
    std::unordered_set<Point> hit_;
    float total_ = 0;
};
