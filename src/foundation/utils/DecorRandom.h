#pragma once

#include <cstdint>

// The random source of what is only seen or heard, such as which of several sounds it is. Apart from the others, so
// that nothing that is played depends on it.
class DecorRandom {
public:
    static void Seed(uint64_t seed);  // until then the machine has seeded it

    static int Below(int count);  // 0 for none
    static float Between(float min, float max);
};
