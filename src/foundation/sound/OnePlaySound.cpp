/*
 * Plays a clip only while the shared gate is open, then shuts it until a delay has passed or the
 * clip has ended.
 */
#include "foundation/sound/OnePlaySound.h"

#include "app/App.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/GlobalSFXController.h"
#include "foundation/sound/MediaController.h"
#include "foundation/sound/TableSounds.h"

void OnePlaySound::Play(float waiteDelay, int playIndex) {
    auto index = static_cast<size_t>(playIndex);
    // The default -1, or an index past the end, picks any of the library.
    bool given = playIndex >= 0 && index < soundsLibrary_.size();
    Play(given ? soundsLibrary_[index] : AnySound(soundsLibrary_), waiteDelay);
}

void OnePlaySound::Play(const SoundPtr& clip, float waiteDelay) {
    GlobalSFXController* player = App::Media().Sfx();
    // A null clip leaves the gate open, since no end would ever be reported to reopen it.
    if (!*canPlay_ || !player) return;
    *canPlay_ = !clip;
    // Holds the gate itself, not this object, which may be gone or reassigned by then.
    auto open = [gate = canPlay_] { *gate = true; };
    if (waiteDelay <= 0) return player->PlaySound(clip, open);
    player->PlaySound(clip);
    DelayedCalls::AddDelayedAction(nullptr, open, waiteDelay);
}
