#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"
#include "foundation/pools/PoolsCache.h"

class SoundGroup;
class SoundSource;
class SoundsAudioSource;

// Plays the game's sounds, each on a source of its own, and one piece of music in a loop, which can make way for an
// important sound. A missing sound is logged, and nothing is heard or called. Of the same sound several times at once,
// one is heard.
class GlobalSFXController : public Component {
public:
    using Channel = std::shared_ptr<const SoundGroup>;

    Channel defaultChanel;  // of sounds that are played without one
    void SetMusicChanel(Channel channel);

    // Calls `onComplete` once, when the sound has ended or was stopped.
    void PlaySound(const SoundPtr& clip, std::function<void()> onComplete = {});
    void PlaySound(const SoundPtr& clip, const Channel& channel, std::function<void()> onComplete = {});
    void PlayLooped(const SoundPtr& clip, std::function<void()> onComplete = {});
    // The music falls silent for the length of the sound, and is back in full after the given seconds.
    void PlaySoundWithMuteMusic(const SoundPtr& clip, float fadeInDuration);
    void StopSound(const SoundPtr& clip);
    void StopAllSounds();
    void ChangeMuteState(bool muted);

    void PlayMusic(const SoundPtr& clip);  // goes on when it plays already
    void FadeInOutMusic(float delay, float fadeOutDuration, float fadeInDuration);
    void ChangeMusicVolume(float volumeValue, float fadeDuration);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Play(const SoundPtr& clip, const Channel& channel, bool loop, std::function<void()> onComplete);
    bool HasJustBegun(const SoundPtr& clip) const;
    void LogInfo(const std::string& text) const;
    void OnSoundPlayComplete(SoundsAudioSource& source);
    Routine FadeOutAndIn(float delay, float fadeOutDuration, float fadeInDuration);
    Routine MoveMusicVolume(float to, float duration);

    Ref<SoundSource> music_;
    std::optional<PoolsCache> soundsSFXPool_;
    std::vector<Ref<SoundsAudioSource>> playingSFX_;
};
