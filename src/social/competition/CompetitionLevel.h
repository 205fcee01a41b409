#pragma once

#include <functional>
#include <optional>

#include "board/turn/LocState.h"
#include "engine/scene/Event.h"
#include "foundation/types/Point.h"
#include "social/competition/CompetitionElement.h"

class Location;

// Counts an event's piece while a level is played.
class CompetitionLevel : public Referable {
public:
    Event<int> OnCollect;  // the new total
    Event<LocState> OnState;

    // `isRunning` tells whether the event goes on.
    void Begin(Location& level, CompetitionElement element, int multiplier, std::function<bool()> isRunning);
    void End();  // what was collected stays until it is taken
    bool IsCounting() const { return isCounting_; }

    int Collected() const { return collected_; }
    int Take();

private:
    void OnDestroyElement(ElementType type, int color, std::optional<Point> point);

    CompetitionElement element_{0};
    int multiplier_ = 1;
    std::function<bool()> isRunning_;
    int collected_ = 0;
    bool isCounting_ = false;
    Subscriptions hooks_;
};
