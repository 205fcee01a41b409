/*
 * Runs work on other threads and brings its end back to the game's thread. Start launches the work
 * and keeps its future in backgroundWork together with what follows it. FinishWork, in the
 * Background phase, takes out what has ended and runs what follows. The list has no lock, so only
 * the game's thread may use it.
 */
#include "engine/scene/Background.h"

#include <algorithm>
#include <chrono>
#include <exception>
#include <future>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace {

struct WorkBeside {
    std::future<void> end;
    std::function<void()> then;
};

std::vector<WorkBeside> backgroundWork;

bool HasEnded(const WorkBeside& work) {
    return work.end.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void FinishWork() {
    // Those that ended come first, in the order they were started. They leave the list before
    // anything runs, because a then may start new work and so change the list.
    auto open = std::ranges::stable_partition(backgroundWork, &HasEnded);
    std::vector<WorkBeside> ended(std::move_iterator(backgroundWork.begin()), std::move_iterator(open.begin()));
    backgroundWork.erase(backgroundWork.begin(), open.begin());
    for (WorkBeside& work : ended) {
        try {
            // Throws again what the work threw; its then is skipped, and the others still get
            // their turn.
            work.end.get();
            if (work.then) work.then();
        } catch (...) {
            Log::Exception(std::current_exception(), "work beside the game");
        }
    }
}

// The future of an async launch waits in its destructor, so clearing lasts until running work has
// ended.
const bool kWorkSteps = FrameLoop::Use(FramePhase::Background, &FinishWork, [] { backgroundWork.clear(); });

}  // namespace

void Background::Run(std::function<void()> work) { Start(std::move(work), {}); }

void Background::Start(std::function<void()> work, std::function<void()> then) {
    backgroundWork.push_back({std::async(std::launch::async, std::move(work)), std::move(then)});
}

bool Background::IsBusy() { return !backgroundWork.empty(); }

void Background::Await() {
    for (const WorkBeside& work : backgroundWork) work.end.wait();
}
