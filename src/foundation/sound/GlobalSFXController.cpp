/*
 * Plays each effect on a pooled source and keeps it in playingSFX_ until its end is reported,
 * while music runs on a looping source of its own. Every public way to start an effect leads to
 * Play(), which readies the source, mutes it if the same clip has just begun, lists it and starts
 * it. Stopping only halts a source: its own OnFrame notices that later, and OnSoundPlayComplete
 * then takes it off the list and deactivates it for reuse. Music fades are routines that share one
 * volume, so FadeInOutMusic ends earlier ones first.
 */
#include "foundation/sound/GlobalSFXController.h"

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundSource.h"
#include "foundation/sound/SoundsAudioSource.h"
#include "foundation/utils/LoggerExtensions.h"

namespace {

constexpr const char* kSoundSourcePath = "Prefabs/Sound/SoundsAudioSource";
constexpr int kSoundSources = 3;  // made ahead
constexpr float kMusicFadeOut = 0.3f;
constexpr double kOneSound = 0.05;  // seconds within which nobody tells two of the same apart

}  // namespace

void GlobalSFXController::OnWake() {
    soundsSFXPool_.emplace("SFXPool");
    soundsSFXPool_->Container()->SetParent(&Object());
    soundsSFXPool_->Cache(kSoundSourcePath, kSoundSources);
    music_ = SceneObject::Create("music_clip", &Object()).Add<SoundSource>();
    music_->loop = true;
}

void GlobalSFXController::OnDestroy() {
    StopAllSounds();
    if (music_) music_->Stop();
}

void GlobalSFXController::SetMusicChanel(Channel channel) { music_->SetGroup(std::move(channel)); }

void GlobalSFXController::PlaySound(const SoundPtr& clip, std::function<void()> onComplete) {
    Play(clip, defaultChanel, false, std::move(onComplete));
}

void GlobalSFXController::PlaySound(const SoundPtr& clip, const Channel& channel, std::function<void()> onComplete) {
    Play(clip, channel, false, std::move(onComplete));
}

void GlobalSFXController::PlayLooped(const SoundPtr& clip, std::function<void()> onComplete) {
    Play(clip, defaultChanel, true, std::move(onComplete));
}

void GlobalSFXController::PlaySoundWithMuteMusic(const SoundPtr& clip, float fadeInDuration) {
    // The clip's length is the delay of the fade, so a null clip skips it and is left to Play() to
    // log.
    if (clip) FadeInOutMusic(clip->Length(), kMusicFadeOut, fadeInDuration);
    PlaySound(clip);
}

void GlobalSFXController::Play(const SoundPtr& clip, const Channel& channel, bool loop,
                               std::function<void()> onComplete) {
    if (!clip) {
        Log::Warning("{}", LoggerExtensions::LogFormat("Play Sound Error: clip is null", *this));
        return;
    }
    auto* source = soundsSFXPool_->GetObject<SoundsAudioSource>(kSoundSourcePath);
    if (!source) return;
    source->OnSoundComplete.Clear();  // of its sound before
    source->OnSoundComplete.Add(this, [this](SoundsAudioSource& ended) { OnSoundPlayComplete(ended); });
    if (onComplete)
        source->OnSoundComplete.Add(nullptr, [call = std::move(onComplete)](SoundsAudioSource&) { call(); });
    // Asked before the source joins the list, so that it isn't compared with itself. The call also
    // clears a mute left from its last use. A muted double still plays to its end, so its
    // onComplete is still called.
    source->ChangeMuteState(HasJustBegun(clip));
    playingSFX_.emplace_back(source);
    source->PlayAudio(clip, channel, loop);
}

// Five pieces that burst at once would be five times as loud.
bool GlobalSFXController::HasJustBegun(const SoundPtr& clip) const {
    // Muted doubles don't count. With one clip started at 10.00, 10.03 and 10.06 s, the second is
    // muted and the third is heard, being 0.06 s after the only heard one.
    return std::ranges::any_of(playingSFX_, [&](const Ref<SoundsAudioSource>& source) {
        return source && source->IsHeard() && source->Clip() == clip &&
               SoundMixer::Time() - source->Began() < kOneSound;
    });
}

void GlobalSFXController::OnSoundPlayComplete(SoundsAudioSource& source) {
    std::erase(playingSFX_, Ref(source));
    source.Object().SetActive(false);  // and so it is back in the pool
}

void GlobalSFXController::StopSound(const SoundPtr& clip) {
    // Stopping doesn't change the list during this loop, since the end is told only in the
    // source's next OnFrame.
    for (const auto& source : playingSFX_)
        if (source && source->Clip() == clip) source->StopAudio();
}

void GlobalSFXController::StopAllSounds() {
    for (const auto& source : playingSFX_)
        if (source) source->StopAudio();
}

void GlobalSFXController::ChangeMuteState(bool muted) {
    for (const auto& source : playingSFX_)
        if (source) source->ChangeMuteState(muted);
    music_->SetMuted(muted);
}

void GlobalSFXController::PlayMusic(const SoundPtr& clip) {
    music_->SetClip(clip);
    if (!music_->Playing()) music_->Play();
}

void GlobalSFXController::LogInfo(const std::string& text) const {
    Log::Info("{}", LoggerExtensions::LogFormat(text, *this));
}

void GlobalSFXController::FadeInOutMusic(float delay, float fadeOutDuration, float fadeInDuration) {
    // Otherwise the pending fade-in of an earlier call could bring the music back during the newer
    // sound.
    StopRoutines();  // of a fade before
    Start(FadeOutAndIn(delay, fadeOutDuration, fadeInDuration));
}

Routine GlobalSFXController::FadeOutAndIn(float delay, float fadeOutDuration, float fadeInDuration) {
    LogInfo(fmt::format("FadeInOutMusicCoroutine delays: {}, {}, {}", delay, fadeOutDuration, fadeInDuration));
    ChangeMusicVolume(0, fadeOutDuration);
    // The fade-in is taken out of the delay: 2 s with a fade-in of 0.5 s waits 1.5 s. One as long
    // as the delay or longer isn't: 1 s with 2 s waits the whole second.
    co_yield RealSeconds{delay > fadeInDuration ? delay - fadeInDuration : delay};
    ChangeMusicVolume(1, fadeInDuration);
}

void GlobalSFXController::ChangeMusicVolume(float volumeValue, float fadeDuration) {
    if (!music_->Playing()) return;
    LogInfo(fmt::format("ChangeMusicVolume to {}", volumeValue));
    Start(MoveMusicVolume(volumeValue, fadeDuration));
}

Routine GlobalSFXController::MoveMusicVolume(float to, float duration) {
    float from = music_->Volume();
    // From 1 to 0 in 0.3 s with frames of 0.2 s, the volume goes 1, 0.33, and then 0 by the line
    // after the loop. A duration of 0 skips the loop and so never divides by it.
    for (float passed = 0; passed < duration; passed += Clock::RealDelta()) {
        music_->SetVolume(Lerp(from, to, passed / duration));
        co_yield NextFrame{};
    }
    music_->SetVolume(to);
}

COMPONENT(GlobalSFXController, Component);
