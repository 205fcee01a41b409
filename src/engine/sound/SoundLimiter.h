#pragma once

#include <array>
#include <cstddef>
#include <span>

// Turns stereo sound down for the moments in which it would be louder than the card can play, so smoothly that nobody
// hears it. Anything quieter passes as it is. What comes out is 3 ms old.
class SoundLimiter {
public:
    static constexpr float kCeiling = 0.89f;

    void Process(std::span<float> samples);

private:
    struct Block {
        std::array<float, 128> samples{};  // of both sides
        float gain = 1;                    // that it bears
    };
    void NextBlock();

    Block coming_;
    Block waiting_;
    Block leaving_;
    size_t at_ = 0;   // in each of them
    float from_ = 1;  // gain at the leaving block's beginning
    float to_ = 1;    // and at its end
};
