/*
 * Draws random numbers from one generator that is created on first use and shared by all calls, so
 * the same seed and the same order of calls repeat them.
 */
#include "foundation/utils/DecorRandom.h"

#include <algorithm>
#include <random>

namespace {

std::mt19937& DecorGenerator() {
    static std::mt19937 generator(std::random_device{}());
    return generator;
}

}  // namespace

// Only the lower 32 bits of the seed count.
void DecorRandom::Seed(uint64_t seed) { DecorGenerator().seed(static_cast<uint32_t>(seed)); }

int DecorRandom::Below(int count) {
    // Both ends are included, hence count - 1.
    return std::uniform_int_distribution<int>(0, std::max(count - 1, 0))(DecorGenerator());
}

float DecorRandom::Between(float min, float max) { return std::uniform_real_distribution(min, max)(DecorGenerator()); }
