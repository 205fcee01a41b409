/*
 * Adds up points for an event's piece during a level and passes on the level's state changes.
 * Begin hooks up both, End unhooks them, and Take hands over the total and sets it to 0, so the
 * same points can't be taken twice.
 */
#include "social/competition/CompetitionLevel.h"

#include <utility>

#include "board/armour/BaseArmor.h"
#include "effects/small/ScoreTextAnimation.h"
#include "rules/level/Location.h"

void CompetitionLevel::Begin(Location& level, CompetitionElement element, int multiplier,
                             std::function<bool()> isRunning) {
    // Without this, a second Begin would keep the earlier hooks and count each piece twice.
    End();
    element_ = element;
    multiplier_ = multiplier;
    isRunning_ = std::move(isRunning);
    collected_ = 0;
    isCounting_ = true;
    hooks_ += BaseArmor::OnDestroyElement.Add(this, [this](ElementType type, int color, std::optional<Point> point) {
        OnDestroyElement(type, color, point);
    });
    hooks_ += level.OnChangeState.Add(this, [this](LocState state) { OnState(state); });
}

void CompetitionLevel::End() {
    hooks_.End();
    isCounting_ = false;
}

int CompetitionLevel::Take() { return std::exchange(collected_, 0); }

void CompetitionLevel::OnDestroyElement(ElementType type, int color, std::optional<Point> point) {
    // Asked for each matching piece, so counting stops when the event ends in mid-level.
    if (!element_.Is(type, color) || !isRunning_()) return;
    // With a multiplier of 3, the second piece makes OnCollect tell 6, while the animation gets 3.
    collected_ += multiplier_;
    OnCollect(collected_);
    ScoreTextAnimation::ShowScoreAnimation(multiplier_, point);
}
