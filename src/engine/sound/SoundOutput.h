#pragma once

#include <memory>

class Sound;

// The sound card. As long as it isn't open, or there is none, the game goes on silently: whether a sound has ended is
// told by the clock, never by the card.
class SoundOutput {
public:
    static bool Open();
    static void Close();
    static void SetSuspended(bool suspended);  // while the window is minimised
    static void Step(double realSeconds);      // a card that has gone, perhaps with its server, is opened again

    // Something being heard; 0 stands for silence.
    using Voice = unsigned;
    static Voice Play(const Sound& sound, bool loop, float loudness);
    static void SetLoudness(Voice voice, float loudness);
    static void Stop(Voice voice);

private:
    static void DecodeAhead(const std::shared_ptr<const Sound>& sound);  // so that its first time isn't late
    static void DecodeNext();
    static void SetPaused(bool paused);
    friend class Sound;
    friend class SoundMixer;
};
