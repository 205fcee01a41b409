#pragma once

#include <optional>
#include <vector>

#include "board/turn/LocContext.h"
#include "rules/match/HintData.h"
#include "rules/match/MatchResult.h"

// The rules of matching on the running level's board.
class MatchCore : public LocContext {
public:
    // With `onlySimple` it doesn't look for the best figures: whether there is a match, and where.
    std::vector<MatchResult> FindMatchesList(bool onlySimple) const;
    std::optional<SwipeHintData> FindSwipeHint() const;
    std::optional<TapHintData> FindTapHint() const;
    bool Shuffle() const;  // false, and nothing has moved, when no arrangement has a move

    bool IsGridStable() const;
    bool IsGridCorrectToStart() const;  // there is a move, and nothing happens without one
};
