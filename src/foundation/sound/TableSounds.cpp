/*
 * Plays and stops sounds named by a member pointer into one of the config's tables. Each template
 * hands its entry to WithTableEntry, which finds the config and the player, and the action given
 * to it makes the matching call on GlobalSFXController.
 */
#include "foundation/sound/TableSounds.h"

#include "app/App.h"
#include "data/AppSoundsConfig.h"
#include "foundation/sound/GlobalSFXController.h"
#include "foundation/sound/MediaController.h"
#include "foundation/utils/DecorRandom.h"

namespace {

template <class Table, class Entry, class Action>
void WithTableEntry(Entry Table::* entry, const Action& action) {
    const AppSoundsConfig* config = App::Media().Config();
    // Testing the config is enough for both, because MediaController::Initialize sets the player
    // before it.
    if (config) action(*App::Media().Sfx(), config->Get<Table>()->*entry);
}

}  // namespace

SoundPtr AnySound(const std::vector<SoundPtr>& sounds) {
    // Keeps a range of zero from the random draw below.
    if (sounds.empty()) return nullptr;
    return sounds[static_cast<size_t>(DecorRandom::Below(static_cast<int>(sounds.size())))];
}

template <class Table>
void PlaySound(SoundPtr Table::* sound) {
    WithTableEntry(sound, [](auto& player, const SoundPtr& clip) { player.PlaySound(clip); });
}

template <class Table>
void PlaySoundLooped(SoundPtr Table::* sound) {
    WithTableEntry(sound, [](auto& player, const SoundPtr& clip) { player.PlayLooped(clip); });
}

template <class Table>
void StopSound(SoundPtr Table::* sound) {
    // Stops each playing source that has this clip, looped or not.
    WithTableEntry(sound, [](auto& player, const SoundPtr& clip) { player.StopSound(clip); });
}

template <class Table>
void PlaySoundWithMuteMusic(SoundPtr Table::* sound, float fadeInDuration) {
    WithTableEntry(sound, [fadeInDuration](auto& player, const SoundPtr& clip) {
        player.PlaySoundWithMuteMusic(clip, fadeInDuration);
    });
}

template <class Table>
void PlayAnyOf(std::vector<SoundPtr> Table::* sounds) {
    WithTableEntry(sounds, [](auto& player, const std::vector<SoundPtr>& clips) {
        // An empty list would give a null clip, which the player logs as an error; here it is
        // simply silent.
        if (!clips.empty()) player.PlaySound(AnySound(clips));
    });
}

// The template bodies are in this file alone, so each table that callers use must be instantiated
// here; a new one fails to link until it is added to the list.
#define SOUND_TABLE(Table)                                          \
    template void PlaySound(SoundPtr Table::*);                     \
    template void PlaySoundLooped(SoundPtr Table::*);               \
    template void StopSound(SoundPtr Table::*);                     \
    template void PlaySoundWithMuteMusic(SoundPtr Table::*, float); \
    template void PlayAnyOf(std::vector<SoundPtr> Table::*);
SOUND_TABLE(ElementsSounds)
SOUND_TABLE(GyperReactionsSounds)
SOUND_TABLE(BoostersSounds)
SOUND_TABLE(UISounds)
SOUND_TABLE(LocationSounds)
#undef SOUND_TABLE
