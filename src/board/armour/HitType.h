#pragma once

// How a hit reaches a piece. The numbers are stored.
enum class HitType {
    Dirrect = 0,           // on the piece's own cell
    DirectFly = 1,         // the same by a bomb that flew there: counts again in the same step
    Wave = 2,              // from a match beside it
    ForceKill = 3,         // takes the piece away, whatever it is
    UndetectableKill = 4,  // the same without a trace: no flight to the goals, no check of the level's end
};
