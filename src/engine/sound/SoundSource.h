#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"

class SoundGroup;

// Plays one sound at a time, in real time. It falls silent when it goes off.
class SoundSource : public Component {
public:
    const SoundPtr& Clip() const { return clip_; }
    void SetClip(SoundPtr clip);  // another one than before stops what plays
    bool loop = false;            // holds from the next Play on
    float Volume() const { return volume_; }
    void SetVolume(float volume);
    bool Muted() const { return muted_; }
    void SetMuted(bool muted);  // time goes on
    const std::shared_ptr<const SoundGroup>& Group() const { return group_; }
    void SetGroup(std::shared_ptr<const SoundGroup> group);

    void Play();  // from the start
    void Stop();
    // A looping sound plays until it is stopped.
    bool Playing() const { return main_.Playing(); }

    // Over whatever else plays, any number at a time.
    void PlayOnce(const SoundPtr& clip);

    static void UpdateAll();  // after a change of a group's volume

protected:
    void OnDisable() override;

private:
    struct Sounding {
        SoundPtr clip;
        unsigned voice = 0;
        double end = 0;  // in the mixer's time
        bool Playing() const;
    };
    static void Halt(Sounding& sounding);
    Sounding Begin(const SoundPtr& clip, bool looped) const;
    bool CanPlay() const;
    float Loudness() const;
    void Update() const;

    SoundPtr clip_;
    float volume_ = 1;
    bool muted_ = false;
    std::shared_ptr<const SoundGroup> group_;
    Sounding main_;
    std::vector<Sounding> once_;
};
