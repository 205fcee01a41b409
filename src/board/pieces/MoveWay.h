/*
 * Records the cells a piece passes in a fall, with a tick and a scale for each. Points are
 * appended in the order given and nothing sorts them or drops repeats, so whoever fills a way
 * keeps its ticks in order.
 */
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/Vec.h"
#include "foundation/types/Point.h"

// Where a moving piece is at a tick of the fall timetable.
struct MovePoint {
    Point position;
    int tick = 0;
    Vec3 scaleMult{1, 1, 1};

    // Scales are compared by squared distance, so about 0.00001 apart still counts as equal: a
    // difference of 0.000001 gives 1e-12 and passes, 0.0001 gives 1e-8 and doesn't.
    bool operator==(const MovePoint& other) const {
        Vec3 apart = scaleMult - other.scaleMult;
        return position == other.position && tick == other.tick && Dot(apart, apart) < 1e-10f;
    }
    std::string ToString() const { return position.ToString() + " t:" + std::to_string(tick); }
};

// The way of one piece in one fall.
class MoveWay {
public:
    MoveWay() = default;
    explicit MoveWay(std::vector<MovePoint> movePoints) : movePoints_(std::move(movePoints)) {}

    int Count() const { return static_cast<int>(movePoints_.size()); }
    // The index isn't checked; it must lie from 0 to Count() - 1.
    const MovePoint& operator[](int index) const { return movePoints_[static_cast<size_t>(index)]; }

    void Add(MovePoint point) { movePoints_.push_back(point); }
    void Add(Point position, int tick) { movePoints_.push_back({position, tick}); }
    void Add(const MoveWay& way) {
        movePoints_.insert(movePoints_.end(), way.movePoints_.begin(), way.movePoints_.end());
    }
    void Remove(int index) { movePoints_.erase(movePoints_.begin() + index); }
    bool Contains(const MovePoint& point) const { return std::ranges::find(movePoints_, point) != movePoints_.end(); }

private:
    std::vector<MovePoint> movePoints_;
};
