/*
 * Feeds the list and weight helpers from one shared generator.
 */
#include "rules/turn/RandomUtils.h"

#include <optional>

#include "engine/base/Random.h"
#include "engine/scene/FrameLoop.h"
#include "rules/turn/SeededRandom.h"

namespace {

// Seeded by the first draw and dropped when the frame loop resets, so the next draw begins a new
// sequence.
std::optional<SeededRandom> rulesRandom;
const bool kRulesRandomReset = FrameLoop::OnReset([] { rulesRandom.reset(); });

SeededRandom& RulesRandom() {
    if (!rulesRandom) rulesRandom.emplace(static_cast<uint64_t>(Random::Range(0, 100)));
    return *rulesRandom;
}

}  // namespace

int RandomUtils::Next(int count) { return RulesRandom().Next(0, count); }

double RandomUtils::NextDouble() { return RulesRandom().NextDouble(); }
