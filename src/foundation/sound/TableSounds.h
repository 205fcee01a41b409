#pragma once

#include <vector>

#include "engine/sound/Sound.h"

// Any of a list; none when that is empty.
SoundPtr AnySound(const std::vector<SoundPtr>& sounds);

// Plays a sound of the game's tables by its place there: PlaySound(&UISounds::click). Silent before the game has
// started.
template <class Table>
void PlaySound(SoundPtr Table::* sound);
template <class Table>
void PlaySoundLooped(SoundPtr Table::* sound);  // until StopSound
template <class Table>
void StopSound(SoundPtr Table::* sound);
// The music is back in full after the sound, having taken so many seconds.
template <class Table>
void PlaySoundWithMuteMusic(SoundPtr Table::* sound, float fadeInDuration);
template <class Table>
void PlayAnyOf(std::vector<SoundPtr> Table::* sounds);  // nothing when there are none
