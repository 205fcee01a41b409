#pragma once

#include "engine/sound/Sound.h"

class BoostersSounds;
class LocationSounds;

void PlayLevelSound(SoundPtr LocationSounds::* sound);
void PlayBoosterSound(SoundPtr BoostersSounds::* sound);
void PlayConvertMovesSound();  // not again within a fifth of a second
void PlayMatchSound();         // any of its list
