#pragma once

#include <optional>

#include "board/turn/LocContext.h"
#include "rules/match/HintData.h"

// Finds a move that the player can make now.
class Hinter : public LocContext {
public:
    std::optional<SwipeHintData> FindSwipeHint() const;  // the best one
    std::optional<TapHintData> FindTapHint() const;
};
