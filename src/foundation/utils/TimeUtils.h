/*
 * Passes on the clock's dates, and the UTC one as Unix seconds in 32 bits.
 */
#pragma once

#include <cstdint>

#include "engine/scene/Clock.h"

class TimeUtils {
public:
    static Date UtcNow() { return Clock::UtcNow(); }
    static Date Now() { return Clock::Now(); }
    static uint32_t UnixTimeNow() { return static_cast<uint32_t>(UtcNow().UnixSeconds()); }
};
