#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/sound/Sound.h"

// Keeps a sound from being heard many times at once: while its gate is shut, playing does nothing.
class OnePlaySound {
public:
    explicit OnePlaySound(std::vector<SoundPtr> soundsLibrary = {}) : soundsLibrary_(std::move(soundsLibrary)) {}

    // One of its own sounds, or any of them. The gate opens after so many seconds, or without any when the sound has
    // ended.
    void Play(float waiteDelay = 0, int playIndex = -1);
    void Play(const SoundPtr& clip, float waiteDelay = 0);

private:
    std::vector<SoundPtr> soundsLibrary_;
    std::shared_ptr<bool> canPlay_ = std::make_shared<bool>(true);
};
