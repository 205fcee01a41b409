#pragma once

// What the running level does first. Nothing of a lower priority begins while a higher one has anything to do.
enum class StepQueuePriority {
    Automatch = 0,  // swaps, matches, falls, explosions
    Automove = 1,   // pieces that move by themselves
    Late = 2,
    Finalize = 3,  // the end of the move
};

inline constexpr int kStepQueuePriorities = 4;
