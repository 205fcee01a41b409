#pragma once

#include <memory>
#include <utility>

class SoundGroup;
class SoundMixer;

enum class AudioMixerGroupType { MAIN, MUSIC, SOUND_FX, UI_SOUNDS };

// The groups of the game's mixer, and what its settings do to them.
class AudioMixerController {
public:
    explicit AudioMixerController(std::shared_ptr<SoundMixer> mixer) : mixer_(std::move(mixer)) {}

    std::shared_ptr<SoundGroup> GetChanel(AudioMixerGroupType type) const;
    void ShowSwitches(bool musicOn, bool soundOn);
    static void ToggleSound(bool mute);  // pauses everything that is heard

private:
    std::shared_ptr<SoundMixer> mixer_;
};
