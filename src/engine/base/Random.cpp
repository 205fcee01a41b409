#include "engine/base/Random.h"

#include <bit>

namespace {

// PCG32 (XSH RR): 64 bits of state, 32 of output. Distributions of the standard library differ between machines, so the
// mapping to ranges is our own, too.
struct RandomGenerator {
    uint64_t state = 0;

    explicit RandomGenerator(uint64_t seed) {
        Next();
        state += seed;
        Next();
    }
    uint32_t Next() {
        uint64_t old = state;
        state = old * 6364136223846793005u + 1442695040888963407u;
        return std::rotr(static_cast<uint32_t>(((old >> 18) ^ old) >> 27), static_cast<int>(old >> 59));
    }
    // Every number below `count` equally often.
    uint32_t Below(uint32_t count) {
        uint32_t surplus = -count % count;
        uint64_t product;
        do product = uint64_t{Next()} * count;
        while (static_cast<uint32_t>(product) < surplus);
        return static_cast<uint32_t>(product >> 32);
    }
};

RandomGenerator sharedGenerator(0);

}  // namespace

void Random::Seed(uint64_t seed) { sharedGenerator = RandomGenerator(seed); }

int Random::Range(int min, int maxExcluded) {
    if (min >= maxExcluded) return min;
    uint32_t count = static_cast<uint32_t>(maxExcluded) - static_cast<uint32_t>(min);
    return static_cast<int>(static_cast<uint32_t>(min) + sharedGenerator.Below(count));
}

float Random::Range(float min, float max) {
    constexpr uint32_t kSteps = (1 << 24) - 1;  // as many as a float tells apart
    float share = static_cast<float>(sharedGenerator.Next() >> 8) / kSteps;
    return min * (1 - share) + max * share;
}
