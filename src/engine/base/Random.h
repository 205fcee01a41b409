#pragma once

#include <cstdint>

// The one random source that everybody shares. Sequences depend on nothing but the seed: the same on every machine.
class Random {
public:
    static void Seed(uint64_t seed);
    static int Range(int min, int maxExcluded);  // min when the range is empty
    static float Range(float min, float max);    // both ends can come up
    static float Value() { return Range(0.f, 1.f); }
};
