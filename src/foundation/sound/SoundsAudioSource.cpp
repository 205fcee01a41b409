/*
 * Starts a clip on its SoundSource and finds the end by asking each frame whether it still plays.
 */
#include "foundation/sound/SoundsAudioSource.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/sound/SoundMixer.h"

void SoundsAudioSource::PlayAudio(SoundPtr clip, std::shared_ptr<const SoundGroup> channel, bool loop) {
    SoundSource& source = Source();
    source.SetClip(std::move(clip));
    source.SetGroup(std::move(channel));
    source.loop = loop;
    source.Play();
    began_ = SoundMixer::Time();
    isStartPlay_ = true;
}

void SoundsAudioSource::OnFrame() {
    if (!isStartPlay_ || Source().Playing()) return;
    // Cleared before the event, so that a handler may start another sound and have its end told
    // too.
    isStartPlay_ = false;
    OnSoundComplete(*this);
}

COMPONENT(SoundsAudioSource, Component);
