#include "engine/sound/SoundLimiter.h"

#include <algorithm>
#include <cmath>

// The gain runs in straight lines from block to block. Where two blocks meet, it is no higher than either of them
// bears, and so it isn't anywhere between.

namespace {

constexpr float kRecovery = 0.012f;  // per block, of what is missing: all but a third within 0.15 s

}  // namespace

void SoundLimiter::Process(std::span<float> samples) {
    for (float& sample : samples) {
        float share = static_cast<float>(at_) / static_cast<float>(leaving_.samples.size());
        coming_.samples[at_] = sample;
        sample = leaving_.samples[at_] * std::lerp(from_, to_, share);
        if (++at_ == coming_.samples.size()) NextBlock();
    }
}

void SoundLimiter::NextBlock() {
    float peak = 0;
    for (float sample : coming_.samples) peak = std::max(peak, std::abs(sample));
    coming_.gain = peak > kCeiling ? kCeiling / peak : 1;
    leaving_ = waiting_;
    waiting_ = coming_;
    at_ = 0;
    from_ = to_;
    to_ = std::min({leaving_.gain, waiting_.gain, from_ + (1 - from_) * kRecovery});
}
