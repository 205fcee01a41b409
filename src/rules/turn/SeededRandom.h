#pragma once

#include <cstdint>
#include <random>

// Numbers that depend on nothing but the seed: the same on every machine.
class SeededRandom {
public:
    explicit SeededRandom(uint64_t seed) : engine_(seed) {}

    double NextDouble() { return static_cast<double>(engine_() >> 11) * 0x1p-53; }  // from 0 up to 1, which never comes
    // min when the range is empty.
    int Next(int min, int maxExcluded) {
        return min + static_cast<int>(NextDouble() * (static_cast<double>(maxExcluded) - min));
    }

private:
    std::mt19937_64 engine_;
};
