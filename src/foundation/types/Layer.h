#pragma once

// The layers of a board cell, from the lowest up. Level files hold the names, grids index with the numbers.
enum class Layer {
    SecondBack = 0,
    Back = 1,
    Match = 2,  // what is swapped and matched
    Fore = 3,
    Gravity = 4,
    Blocker = 5,  // locks and covers
};

inline constexpr int kLayerCount = 6;
