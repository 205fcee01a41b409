/*
 * Starts sounds through the output and keeps the clock time at which each one ends, so that
 * whether it still plays needs no answer from the card. One main sound is replaced by each Play,
 * while PlayOnce lays others over it. Both go through Begin, which also lists the source so that
 * UpdateAll can reach it when a group's volume changes. Stop ends them all and takes the source
 * off that list, as going off does.
 */
#include "engine/sound/SoundSource.h"

#include <algorithm>
#include <limits>

#include "engine/scene/ComponentType.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundOutput.h"

namespace {

constexpr double kRoundingOfSounds = 1e-4;

// Plain pointers that keep nothing alive: a source has to leave through Stop before it is
// destroyed.
std::vector<const SoundSource*>& HeardSources() {
    static std::vector<const SoundSource*> sources;
    return sources;
}

}  // namespace

void SoundSource::SetClip(SoundPtr clip) {
    if (clip == clip_) return;
    Halt(main_);
    clip_ = std::move(clip);
}

void SoundSource::SetVolume(float volume) {
    volume_ = std::clamp(volume, 0.f, 1.f);
    Update();
}

void SoundSource::SetMuted(bool muted) {
    muted_ = muted;
    Update();
}

void SoundSource::SetGroup(std::shared_ptr<const SoundGroup> group) {
    group_ = std::move(group);
    Update();
}

bool SoundSource::CanPlay() const { return Alive() && Enabled() && Object().Active(); }

// The factors multiply: volume 0.5 in a group of 0.8 below one of 0.5 gives 0.2.
float SoundSource::Loudness() const { return muted_ ? 0 : volume_ * (group_ ? group_->Loudness() : 1); }

SoundSource::Sounding SoundSource::Begin(const SoundPtr& clip, bool looped) const {
    auto& heard = HeardSources();
    if (std::ranges::find(heard, this) == heard.end()) heard.push_back(this);
    double end = looped ? std::numeric_limits<double>::infinity() : SoundMixer::Time() + clip->Length();
    // A voice of 0 is kept like any other: a clip of 3 seconds then plays for 3 seconds in
    // silence.
    return {clip, SoundOutput::Play(*clip, looped, Loudness()), end};
}

void SoundSource::Play() {
    Halt(main_);
    if (clip_ && CanPlay()) main_ = Begin(clip_, loop);
}

void SoundSource::PlayOnce(const SoundPtr& clip) {
    // Drops what has ended, else the list would grow with each call.
    std::erase_if(once_, [](const Sounding& one) { return !one.Playing(); });
    if (clip && CanPlay()) once_.push_back(Begin(clip, false));
}

void SoundSource::Stop() {
    Halt(main_);
    for (Sounding& one : once_) Halt(one);
    once_.clear();
    std::erase(HeardSources(), this);
}

void SoundSource::Halt(Sounding& sounding) {
    // The card is a little behind the clock: what has ended may still ring out.
    if (sounding.Playing()) SoundOutput::Stop(sounding.voice);
    sounding = {};
}

bool SoundSource::Sounding::Playing() const { return clip && SoundMixer::Time() + kRoundingOfSounds < end; }

void SoundSource::Update() const {
    SoundOutput::SetLoudness(main_.voice, Loudness());
    for (const Sounding& one : once_) SoundOutput::SetLoudness(one.voice, Loudness());
}

void SoundSource::UpdateAll() {
    for (const SoundSource* source : HeardSources()) source->Update();
}

void SoundSource::OnDisable() { Stop(); }

COMPONENT(SoundSource, Component)
    .Field("clip", &SoundSource::SetClip)
    .Field("loop", &SoundSource::loop)
    .Field("volume", &SoundSource::SetVolume)
    .Field("muted", &SoundSource::SetMuted)
    .Method("Play", &SoundSource::Play)
    .Method("Stop", &SoundSource::Stop);
