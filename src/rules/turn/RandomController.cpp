#include "rules/turn/RandomController.h"

#include <limits>

#include "engine/base/Random.h"

namespace {

constexpr uint64_t kSeedOfTests = 42;

}  // namespace

void RandomController::SetTestMode(bool testMode) {
    if (testMode == testMode_) return;
    testMode_ = testMode;
    Renew();
}

// The shared source was seeded from the clock when the game started.
void RandomController::Renew() {
    localRandom_ = SeededRandom(testMode_ ? kSeedOfTests
                                          : static_cast<uint64_t>(Random::Range(0, std::numeric_limits<int>::max())));
}
