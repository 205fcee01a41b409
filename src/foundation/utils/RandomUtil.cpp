/*
 * Draws numbers from one 64-bit Mersenne Twister shared by all callers.
 */
#include "foundation/utils/RandomUtil.h"

#include <cmath>
#include <random>

namespace {

std::mt19937_64& UtilGenerator() {
    static std::mt19937_64 generator(std::random_device{}());
    return generator;
}

}  // namespace

void RandomUtil::Seed(uint64_t seed) { UtilGenerator().seed(seed); }

int RandomUtil::RandomInt(int min, int max) {
    // The subtraction is done in double, so a wide range can't overflow; with 0 and 2, a Next() of
    // 0.6 gives 1.2, rounded to 1.
    return static_cast<int>(std::nearbyint(min + Next() * (static_cast<double>(max) - min)));
}

// Not std::uniform_real_distribution, which differs between standard libraries.
double RandomUtil::Next() { return static_cast<double>(UtilGenerator()() >> 11) * 0x1p-53; }
