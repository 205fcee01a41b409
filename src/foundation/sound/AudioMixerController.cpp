/*
 * Turns group types and the two settings switches into the names the mixer is asked for; without a
 * mixer a lookup gives null and a switch does nothing.
 */
#include "foundation/sound/AudioMixerController.h"

#include <array>
#include <string>

#include "engine/sound/SoundMixer.h"

std::shared_ptr<SoundGroup> AudioMixerController::GetChanel(AudioMixerGroupType type) const {
    // In the order of AudioMixerGroupType, whose value is the index: SOUND_FX is 2 and gives
    // "Master/SoundFX".
    static constexpr std::array<const char*, 4> kPaths = {"Master", "Master/Music", "Master/SoundFX",
                                                          "Master/SoundFX/UISounds"};
    return mixer_ ? mixer_->Find(kPaths.at(static_cast<size_t>(type))) : nullptr;
}

void AudioMixerController::ShowSwitches(bool musicOn, bool soundOn) {
    // Music on with sound off gives "MusicOnSoundOff".
    if (mixer_) mixer_->SwitchTo(std::string(musicOn ? "MusicOn" : "MusicOff") + (soundOn ? "SoundOn" : "SoundOff"));
}

void AudioMixerController::ToggleSound(bool mute) { SoundMixer::SetPaused(mute); }
