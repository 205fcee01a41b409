#pragma once

// The numbers are stored.
enum class LocState {
    Assign = 0,  // being built
    Play = 1,
    UseBooster = 2,  // the player is choosing where
    Pause = 3,
    Lose = 4,           // or left
    CompletedMode = 5,  // all goals met: the moves left become bombs
    Win = 6,
};
