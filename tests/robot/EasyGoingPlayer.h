#pragma once

#include <optional>

#include "board/turn/LocContext.h"
#include "foundation/types/Point.h"

// What a player can do on the board.
struct PlayerMove {
    Point from;
    std::optional<Point> to;  // swapped with this neighbour; none: a double tap
};

// Plays the running level as most people do: it looks at the goals, doesn't look ahead, and overlooks more than half of
// what there is.
class EasyGoingPlayer : public LocContext {
public:
    static std::optional<PlayerMove> NextMove();  // none when it notices nothing, and would wait for a hint
};
