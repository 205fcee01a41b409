#pragma once

#include <chrono>
#include <functional>
#include <future>
#include <memory>
#include <utility>

#include "engine/scene/FrameLoop.h"

// Work that would hold up a frame.
class Background {
public:
    // `work` runs beside the game, of which it touches nothing, not even the log. `done` takes its result in a later
    // frame.
    template <class Work, class Done>
    static void Run(Work work, Done done) {
        using Result = decltype(work());
        Await(std::make_shared<std::future<Result>>(std::async(std::launch::async, std::move(work))),
              std::function<void(Result)>(std::move(done)));
    }

private:
    template <class Result>
    static void Await(std::shared_ptr<std::future<Result>> result, std::function<void(Result)> done) {
        Answers::Post([result = std::move(result), done = std::move(done)] {
            if (result->wait_for(std::chrono::seconds(0)) == std::future_status::ready)
                done(result->get());
            else
                Await(result, done);
        });
    }
};
