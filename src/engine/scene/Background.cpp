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

std::vector<std::future<Background::Rest>> backgroundWork;

bool HasEnded(const std::future<Background::Rest>& work) {
    return work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

void FinishWork() {
    auto open = std::ranges::stable_partition(backgroundWork, &HasEnded);
    std::vector<std::future<Background::Rest>> ended(std::move_iterator(backgroundWork.begin()),
                                                     std::move_iterator(open.begin()));
    backgroundWork.erase(backgroundWork.begin(), open.begin());
    for (auto& work : ended) {
        try {
            if (Background::Rest rest = work.get()) rest();
        } catch (...) {
            Log::Exception(std::current_exception(), "work beside the game");
        }
    }
}

const bool kWorkSteps = FrameLoop::Use(FramePhase::Background, &FinishWork, [] { backgroundWork.clear(); });

}  // namespace

void Background::Run(std::function<Rest()> work) {
    backgroundWork.push_back(std::async(std::launch::async, std::move(work)));
}

bool Background::IsBusy() { return !backgroundWork.empty(); }
