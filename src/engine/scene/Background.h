#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

// Work that takes longer than a frame: it runs beside the game, on another thread. So it uses only what it takes along,
// and doesn't log. References to things of the game mustn't go along.
class Background {
public:
    static void Run(std::function<void()> work);

    // What the work returns is handed to `then`, in a later frame of the game. That one never leaves the game's thread.
    template <class Work, class Then>
    static void Run(Work work, Then then) {
        auto result = std::make_shared<std::optional<std::invoke_result_t<Work&>>>();
        Start([result, work = std::move(work)]() mutable { result->emplace(work()); },
              [result, then = std::move(then)] { then(**result); });
    }

    static bool IsBusy();
    static void Await();  // until all of it has ended; what follows comes in the next frame

private:
    static void Start(std::function<void()> work, std::function<void()> then);
};
