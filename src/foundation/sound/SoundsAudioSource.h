#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/SoundSource.h"

// Plays one sound effect and tells when it has ended. A looping one ends when it is stopped.
class SoundsAudioSource : public Component {
public:
    Event<SoundsAudioSource&> OnSoundComplete;

    const SoundPtr& Clip() const { return Source().Clip(); }
    double Began() const { return began_; }  // in the mixer's time
    void PlayAudio(SoundPtr clip, std::shared_ptr<const SoundGroup> channel, bool loop);
    void StopAudio() { Source().Stop(); }
    bool IsHeard() const { return !Source().Muted(); }
    void ChangeMuteState(bool muted) { Source().SetMuted(muted); }

protected:
    void OnWake() override { source_ = Object().Add<SoundSource>(); }
    void OnFrame() override;

private:
    SoundSource& Source() const { return *source_; }

    Ref<SoundSource> source_;
    double began_ = 0;
    bool isStartPlay_ = false;  // and its end wasn't told yet
};
