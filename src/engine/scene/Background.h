#pragma once

#include <functional>

// Work that takes longer than a frame: it runs beside the game, on another thread. So it uses only what it takes along,
// and doesn't log.
class Background {
public:
    using Rest = std::function<void()>;

    // What the work returns is done in a later frame of the game, never inside this call.
    static void Run(std::function<Rest()> work);
    static bool IsBusy();
};
